import { Text } from 'react-native'
import { settings } from '../config/settings'
import { colors } from '../config/colors'

export const App = () => <Text style={{ color: colors.colorPrimary }}>{settings.APP_NAME}</Text>
