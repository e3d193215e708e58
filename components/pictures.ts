import type { ImageRequireSource } from 'react-native'

import { isKelvoraEdition } from '../config/constants'

// The bitmap pictures. Everything else is drawn, see `Icon`.

export const logo_kelvora: ImageRequireSource = require('../assets/images/png/logo_kelvora.png')
export const logo_veltor: ImageRequireSource = require('../assets/images/png/logo_veltor.png')
/** Full-screen pictures; cropped to their middle they also serve as a banner. */
export const logo_splash_kelvora: ImageRequireSource = require('../assets/images/png/logo_splash_kelvora.png')
export const logo_splash_veltor: ImageRequireSource = require('../assets/images/png/logo_splash_veltor.png')
/** Those of this build's edition. */
export const logo = isKelvoraEdition ? logo_kelvora : logo_veltor
export const splashPicture = isKelvoraEdition ? logo_splash_kelvora : logo_splash_veltor

/** Stands in for the picture of a class that is still to be added. */
export const pic: ImageRequireSource = require('../assets/images/png/pic.png')
