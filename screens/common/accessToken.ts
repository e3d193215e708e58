import { IsEmptyAccessToken } from '../../database/tables/authentication'
import { fetchAccessToken, isFetchingAccessToken } from '../../server/accessToken'
import { store } from '../../state/store'
import { global_waitingForGetAccessToken } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/**
 * Web sections open only with an access token. Where there is none, it is fetched and the teacher asked for another
 * press: false then.
 */
export function hasAccessTokenOrFetch(tell = SnackBars.show) {
  if (!isFetchingAccessToken() && !IsEmptyAccessToken(store.getState().userData.authenticationResultModel)) return true
  tell(snackBarTypes.warning, global_waitingForGetAccessToken)
  void fetchAccessToken()
  return false
}
