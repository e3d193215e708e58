/** A message that the service sends to devices. `notification` is what the system shows, `data` is for the application. */
export interface PushMessage {
  notification?: { title?: string; body?: string }
  data?: Readonly<Record<string, unknown>>
}
