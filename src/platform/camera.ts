/** The running picture of the phone's camera. */
export interface Camera {
  /** Switches the light beside the lens, and says whether it is on then; absent where there is none. */
  light?: (on: boolean) => Promise<boolean>
  stop: () => void
}

export const camera = {
  /** Shows what the camera sees, in a screen that plays by itself; nothing where there is none, or where the user forbids it. */
  async show(screen: HTMLVideoElement): Promise<Camera | undefined> {
    try {
      const picture = await navigator.mediaDevices.getUserMedia({
        video: { facingMode: 'environment', width: { ideal: 1280 } },
      })
      screen.srcObject = picture
      return { light: lightOf(picture), stop: () => stop(picture) }
    } catch (reason) {
      console.info('camera not available', String(reason))
      return undefined
    }
  },
}

const stop = (picture: MediaStream): void => {
  for (const track of picture.getTracks()) track.stop()
}

function lightOf(picture: MediaStream): Camera['light'] {
  const [track] = picture.getVideoTracks()
  if (!track || !('torch' in track.getCapabilities())) return undefined
  return async on => {
    try {
      await track.applyConstraints({ advanced: [{ torch: on } as MediaTrackConstraintSet] })
    } catch (reason) {
      console.info('light not switched', String(reason))
      return !on
    }
    // Phones may also refuse without an error.
    const { torch = on }: { torch?: boolean } = track.getSettings()
    return torch
  }
}
