export { appTour } from './appTour'
export { Guide, guideType, type GuideType } from './Guide'
export { HelpButton } from './HelpButton'
