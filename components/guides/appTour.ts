/** The home screen offers its buttons to a guided tour. This version shows none: no target is ever kept. */
export class appTour {
  readonly appTourTargets: ReadonlyMap<string, unknown> = new Map()
  readonly targetOrder = 0

  addToAppTourTargetSequence(..._target: unknown[]) {}
  showAppTourSequence(..._targets: unknown[]) {}
  showOneTourGuidByRef(..._target: unknown[]) {}
  registerSequenceStepEvent(..._listener: unknown[]) {}
  registerFinishSequenceEvent(..._listener: unknown[]) {}
  removeAppTourListener(..._listener: unknown[]) {}
}
