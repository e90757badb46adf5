import { confirmationFormPlugins } from '@/confirmation/formPlugins'
import type { FormPlugins } from '@/forms/state/formSlice'
import { paymentMyselfFormPlugin } from '@/transfers/own/paymentMyselfSlice'

/** The forms whose values also answer to what happens elsewhere, each with its reducer. */
export const formPluginRegistry = {
  ...confirmationFormPlugins,
  PaymentMyselfPage: paymentMyselfFormPlugin,
} satisfies FormPlugins
