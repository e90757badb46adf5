/*
 * Keeps one profile photo for each customer as Base64 text with its type. Reading returns what is
 * kept, and writing replaces it whole and notes the change in the activity log.
 */
import * as v from 'valibot'
import type { UserPhoto } from '@/profile/photo/userPhoto'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { noteActivity } from './activityLog'

const photoOf = perCustomer((): { kept: UserPhoto } => ({ kept: {} }))

/** How the Base64 of each kind of picture begins. */
const beginnings = { 'image/png': 'iVBORw0KGg', 'image/jpeg': '/9j/' }

export function photoRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/users/photo', context => context.json(photoOf(bank, context.get('customer')).kept))

  routes.put('/v1/users/photo', async context => {
    const customer = context.get('customer')
    const { photo } = await readBody(context, v.object({ photo: v.string() }))
    // The type is told from the first characters of the picture and not taken from the request. No
    // match leaves it undefined.
    const [mimeType] = Object.entries(beginnings).find(([, beginning]) => photo.startsWith(beginning)) ?? []
    if (photo && !mimeType) refuse('Банк принимает фотографии в форматах JPEG и PNG')
    // An empty photo gets past the check above and stores an empty object, which removes the
    // picture.
    photoOf(bank, customer).kept = mimeType ? { mimeType, photo } : {}
    noteActivity(bank, customer, 'settingsChange', photo ? 'Изменена фотография профиля' : 'Удалена фотография профиля')
    return context.json({ result: true })
  })
}
