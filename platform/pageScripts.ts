import { keyValueStore } from './keyValueStore'

// What a phone runs inside the pages of the service.

const teacherKey = 'webPages.teacher'

/** Counts the teachers who have seen pages on this phone; `isNew` when the last one was somebody else. */
export function turnOf(teacher: number) {
  const [last, turn = '0'] = (keyValueStore.get(teacherKey) ?? '').split(' ')
  const isNew = last !== String(teacher)
  const current = isNew ? Number(turn) + 1 : Number(turn)
  if (isNew) keyValueStore.set(teacherKey, `${teacher} ${current}`)
  return { isNew, turn: current }
}

/** Each site is emptied when its first page opens in another teacher's turn. */
export const emptySite = (turn: number) => `(function () {
  try {
    if (localStorage.getItem('application.turn') === '${turn}') return;
    localStorage.clear();
    localStorage.setItem('application.turn', '${turn}');
    sessionStorage.clear();
    document.cookie.split(';').forEach(function (cookie) {
      document.cookie = cookie.split('=')[0] + '=;expires=Thu, 01 Jan 1970 00:00:00 GMT;path=/';
    });
    if (window.indexedDB && indexedDB.databases) indexedDB.databases().then(function (found) {
      found.forEach(function (database) { indexedDB.deleteDatabase(database.name); });
    });
  } catch (refused) {}
})();`

export const nativeAppScript = 'window.isNativeApp = true;'

/** Posts the address after each step that the page takes within itself. */
export const followScript = `(function () {
  if (window.isFollowed) return;
  window.isFollowed = true;
  ['pushState', 'replaceState'].forEach(function (name) {
    var own = history[name];
    history[name] = function () {
      var result = own.apply(history, arguments);
      window.ReactNativeWebView.postMessage(String(location.href));
      return result;
    };
  });
})(); true;`

/** Without a value the page gets null: `undefined` has no form in JSON. */
export const recordingScript = (recording: unknown) => `window.nativeFileObj = ${JSON.stringify(recording ?? null)};
document.getElementById('refreshbutton').click(); true;`
