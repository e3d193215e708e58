/** Imports only go down this list; `app/` stands on top of all of it (its state and push parts have places of their own). */
const layers = [
  ['screens', '^screens/'],
  ['components', '^components/'],
  ['app/push', '^app/push/'],
  ['server', '^server/'],
  ['navigation', '^navigation/'],
  ['app/state', '^app/state/'],
  ['stores', '^stores/'],
  ['database', '^database/'],
  ['utils', '^utils/'],
  ['platform', '^platform/'],
  ['texts', '^texts/'],
  ['config', '^config/'],
]
const top = '^(app/(?!state/|push/)|index\\.ts)'

/** Tests, and what only tests import, may reach anywhere. */
const notTests = '(\\.test\\.tsx?$|^tests/|^standin/|^scripts/|^bench/|^app\\.config\\.ts$)'

module.exports = {
  forbidden: [
    ...layers.map(([name, path], index) => ({
      name: `${name}-imports-only-down`,
      severity: 'error',
      from: { path, pathNot: notTests },
      to: { path: [top, ...layers.slice(0, index).map(([, above]) => above)].join('|') },
    })),
    {
      name: 'screens-ask-stores-and-endpoints',
      comment: 'A screen calls stores and endpoints by name, never the database or the request function.',
      severity: 'error',
      from: { path: '^screens/', pathNot: notTests },
      to: { path: '^database/(?!tables/)|^server/request' },
    },
    { name: 'no-cycles', severity: 'error', from: {}, to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } } },
    {
      name: 'application-needs-no-tools',
      severity: 'error',
      from: { path: layers.map(([, path]) => path).join('|') + '|^app/', pathNot: notTests },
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
