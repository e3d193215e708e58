import { View } from 'react-native'

import { colors } from '../config/colors'

/** The content of the side drawer. */
export const DrawerLayout = () => <View style={{ flex: 1, backgroundColor: colors.colorWhite }} />
