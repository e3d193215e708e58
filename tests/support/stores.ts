import type { Page } from '@playwright/test'

import type { Stores } from '../../app/offerStores'

/**
 * The records on the device, worked with as screens do. What `evaluate` gets runs in the browser and sees nothing of the
 * test but its second argument: `await (await storesOf(page)).evaluate(({ Note }, id) => Note.GetNoteByClassID(id, 1101), 12)`.
 */
export const storesOf = (page: Page) => page.waitForFunction((): Stores => Reflect.get(globalThis, 'stores'))
