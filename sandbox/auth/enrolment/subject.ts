/*
 * Joins the routes, public paths and settings of enrolment into one subject. The order of `routes`
 * matters: handlers run in the order they were added, and repeatedSteps must come first, since it
 * wraps the later ones on the same paths and answers a repeated request without calling them.
 * requireSession lets visitors without a sign-in reach the entries of publicPaths. registration.ts
 * reads the selfRegistration settings: as set here, a client confirms a code, chooses a login and
 * a password, since no flag sends them by SMS, and then picks a means of signature.
 */
import { adapterTypes } from '@/core/serverValues'
import type { Subject } from '../../subject'
import { credentialPolicy } from '../policy'
import { applicationRoutes, contractFiles } from './application'
import { codeRoutes } from './dialogues'
import { identificationRoutes, providerPages } from './identification'
import { recoveryRoutes } from './recovery'
import { numberCaption, registrationRoutes } from './registration'
import { repeatedSteps } from './repeatedSteps'

/**
 * Spread into the settings of both registrations, for clients and for strangers, so that they
 * point to the same terms. The route for strangers insists on the consent as well: its request
 * passes only with acceptTerm set to true.
 */
const terms = { acceptTerm: true, url: 'https://tarvikbank.example/terms' }

/** Listed before `auth` and `documents`: it shares paths with them and passes on what is not its own. */
export const enrolment: Subject = {
  routes: [repeatedSteps, codeRoutes, registrationRoutes, recoveryRoutes, identificationRoutes, applicationRoutes],
  files: [contractFiles],
  partners: [providerPages],
  publicPaths: [
    'GET /v1/users/requisites',
    'GET /v1/logins',
    'POST /v1/users',
    'POST /v1/users/register/createSign',
    'POST /v1/users/notclient',
    'POST /v1/users/notclient-remote-identification',
    'POST /v1/users/password',
    'GET /v1/identification/start',
    'POST /v1/identification/trustgate/*',
  ],
  configs: {
    selfRegistration: {
      ...terms,
      selfRegistrationAvailable: true,
      needSendSMS: true,
      selfRegistrationSignCreate: true,
      nameField: numberCaption,
      maskCard: '9999 9999 9999 9999',
      maskAccount: '99999.999.9.99999999999',
      binCard: '220012',
      binAccount: '408',
      // Only the sandbox reads these two: what Мария is offered, and whether the bank has her e-mail.
      signType: 'SCRATCHORSMS',
      email: 'maria@mail.example',
    },
    notClientRegistration: { ...terms, notClientRegisterAvailable: true, userProfileInfo: credentialPolicy },
    passwordRecovery: {
      recoveryPasswordAvailable: true,
      additionalParamInfo: { type: 'date', label: 'Дата рождения' },
    },
    userConfig: {
      captchaRegEnable: true,
      captchaRegEnableMobile: true,
      captchaPassRecEnable: true,
      captchaPassRecEnableMobile: true,
    },
    tarvikbankConfig: {
      ebsOfferText: 'Разрешаю обрабатывать мои данные из <b>Госуслуг</b> и биометрической системы',
    },
    remoteIdentificationConfig: {
      enabled: true,
      adapterType: adapterTypes.TRUSTGATE,
      buttonAvailability: true,
      buttonName: 'Стать клиентом',
      errorText: 'Не удалось подтвердить личность. Попробуйте еще раз или обратитесь в банк',
      completionText: 'Заявление у банка. Счет откроется в течение минуты',
      showLogin: true,
      promptLogin: 'Это ваш логин. Запишите его: он понадобится при следующем входе. Пароль мы отправили в СМС',
      rtConfig: { title: 'Тарвикбанк', infoSystem: 'TARVIK' },
      services: {
        requireRemoteIdentification: [
          'openAccountService',
          'openDepositService',
          'openMainCardService',
          'openCreditService',
        ],
        identificationRequiredText: 'Этот раздел откроется, когда вы станете клиентом банка',
        applicationSentText: 'Банк рассматривает ваше заявление. Раздел скоро откроется',
      },
    },
  },
}
