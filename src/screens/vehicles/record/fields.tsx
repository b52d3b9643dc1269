import type { FunctionalComponent } from 'vue'
import type { Signature } from '#blocks/form'
import { type PhotoSet, picturesOf } from '#blocks/photos'
import type { Pictures } from '#requests'
import './vehicle.css'

// What the registration and the audits share as forms.

export const Hint: FunctionalComponent<{ text: string }> = ({ text }) => <p class="vehicle-hint">{text}</p>

export const signedWith = ({ image, time, longitude, latitude }: Signature) => ({
  sign: image,
  sign_time: time,
  sign_lon: longitude,
  sign_lat: latitude,
})

/** The vehicle service isn't told whether a picture came from the camera or the gallery. */
export const untyped = (...sets: PhotoSet[]): Pictures => ({ ...picturesOf(...sets), pics_type: undefined })
