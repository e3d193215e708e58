import { iconsName, IconButton } from '../../components'
import { colors } from '../../config/colors'
import { spoken_negativeGrade } from '../../texts/keys'
import { t } from '../../texts/translator'

interface SignButtonProps {
  isNegative: boolean
  onPress: () => void
}

/** Says whether a score counts above or below zero: number keyboards often lack a minus. */
export const SignButton = ({ isNegative, onPress }: SignButtonProps) => (
  <IconButton
    icon={isNegative ? iconsName.minus : iconsName.plus}
    name={t(spoken_negativeGrade)}
    role="switch"
    aria-checked={isNegative}
    fill={colors.colorWhite}
    onPress={onPress}
    style={{ backgroundColor: isNegative ? colors.colorRed : colors.colorGreen }}
  />
)
