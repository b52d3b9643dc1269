/** For a form that the keyboard's Enter sends, as it does in any page: the control of its fields would cancel that. */
export const sentByEnter = { onKeypressCapture: (press: KeyboardEvent): void => press.stopPropagation() }
