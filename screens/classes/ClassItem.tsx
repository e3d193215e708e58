import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Card, Icon, iconsName, TextComponent, TextComponentWithoutView, Touchable } from '../../components'
import { corner, space } from '../../components/styles'
import { usePhotoTry } from '../../components/usePhotoTry'
import { colors } from '../../config/colors'
import type { OwnClass } from '../../navigation/params/classes'
import type { TextKey } from '../../texts/fa'
import { ClassesManagement } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetNormalisedSource_forFastImage } from '../../utils/files'

const texts = ClassesManagement.Classes

const Row = ({ onPress, children }: { onPress: () => void; children: ReactNode }) => (
  <Touchable onPress={onPress}>
    <Card style={styles.card}>{children}</Card>
  </Touchable>
)

const Name = ({ children }: { children?: string | null }) => (
  <TextComponent type="button" color={colors.text_Black} isTranslate={false} numberOfLines={1} style={styles.line}>
    {children}
  </TextComponent>
)

const Fact = ({ label, children }: { label: TextKey; children?: string | null }) => (
  <TextComponent type="description" isTranslate={false} numberOfLines={1} ellipsizeMode="tail" style={styles.line}>
    <TextComponentWithoutView color={colors.text_GrayDark}>{label}</TextComponentWithoutView>
    {children}
  </TextComponent>
)

/** The way to a new class heads the list. */
export const NewClassItem = ({ onPress }: { onPress: () => void }) => (
  <Row onPress={onPress}>
    <View style={[styles.picture, styles.add]}>
      <Icon name={iconsName.add} width={28} height={28} fill={colors.colorWhite} />
    </View>
    <View style={styles.texts}>
      <Name>{t(texts.newClass)}</Name>
    </View>
  </Row>
)

/** A class: its picture and name, then its base and its courses. */
export function ClassItem({ schoolClass, onPress }: { schoolClass: OwnClass; onPress: () => void }) {
  const { Name: name, ClassBaseName, CourseList, ImageUrl } = schoolClass
  const picture = GetNormalisedSource_forFastImage(ImageUrl)
  const { isFailed, fail } = usePhotoTry(ImageUrl)
  return (
    <Row onPress={onPress}>
      <View style={styles.picture}>
        {picture && !isFailed ? (
          <Image
            accessibilityLabel=""
            source={picture}
            contentFit="cover"
            transition={150}
            onError={fail}
            style={styles.image}
          />
        ) : (
          <Icon name={iconsName.classDefault} width={32} height={32} />
        )}
      </View>
      <View style={styles.texts}>
        <Name>{name}</Name>
        <Fact label={texts.classBase}>{ClassBaseName}</Fact>
        <Fact label={texts.courses}>{CourseList?.map((course) => course.Name).join('، ')}</Fact>
      </View>
      <Icon name={iconsName.arrowLeft} width={20} height={20} fill={colors.text_GrayLight} />
    </Row>
  )
}

const size = 64

const styles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, padding: space.m },
  picture: {
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: corner.m,
    backgroundColor: colors.card_lightBlue,
  },
  add: { backgroundColor: colors.text_Blue },
  image: { width: size, height: size },
  texts: { flex: 1, gap: 2 },
  line: { textAlign: 'right' },
})
