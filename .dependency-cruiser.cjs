/** The folders of the application; imports only go down this list. */
const layers = [
  ['app', '^(app/|index\\.ts)'],
  ['screens', '^screens/'],
  ['components', '^components/'],
  ['push', '^push/'],
  ['server', '^server/'],
  ['navigation', '^navigation/'],
  ['state', '^state/'],
  ['stores', '^stores/'],
  ['database', '^database/'],
  ['utils', '^utils/'],
  ['platform', '^platform/'],
  ['texts', '^texts/'],
  ['config', '^config/'],
]

/** Tests, and what only tests import, may reach anywhere. */
const notTests = '(\\.test\\.tsx?$|^tests/|^standin/|^scripts/|^bench/|^app\\.config\\.ts$)'

// Each layer but the first gets a rule that forbids it to import from any layer above it. The map
// runs over slice(1), so its index is one behind the position in the list: "components" stands
// third and has index 1, slice(0, 2) gives app and screens, and their patterns are joined with "|"
// into one. The order of the list is therefore the rule itself. In the rule for groups, $1 is the
// folder caught in "from", so screens/a may reach only itself and common. A cycle counts only if
// none of its links is type-only; tsPreCompilationDeps keeps such imports visible to the other
// rules.
module.exports = {
  forbidden: [
    ...layers.slice(1).map(([name, path], index) => ({
      name: `${name}-imports-only-down`,
      severity: 'error',
      from: { path, pathNot: notTests },
      to: {
        path: layers
          .slice(0, index + 1)
          .map(([, above]) => above)
          .join('|'),
      },
    })),
    {
      name: 'groups-of-screens-keep-apart',
      comment: 'What a second group needs moves to screens/common when it knows records, else to components.',
      severity: 'error',
      from: { path: '^screens/([^/]+)/', pathNot: notTests },
      to: { path: '^screens/', pathNot: '^screens/($1|common)/' },
    },
    {
      name: 'screens-ask-stores-and-endpoints',
      comment: 'A screen calls stores and endpoints by name, never the database or the request function.',
      severity: 'error',
      from: { path: '^screens/', pathNot: notTests },
      to: { path: '^database/(?!tables/)|^server/request' },
    },
    {
      name: 'no-cycles',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    {
      name: 'application-needs-no-tools',
      severity: 'error',
      from: { path: layers.map(([, path]) => path).join('|'), pathNot: notTests },
      to: { path: '^(standin|tests|scripts|bench)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '^(node_modules|dist|build|pictures|test-results)/' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.native.ts', '.native.tsx', '.js', '.json'] },
  },
}
