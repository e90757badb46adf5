/*
 * Holds the questionnaire as plain data: pages of questions, some with child questions that depend
 * on an answer. The application routes send it out with the customer's own answers filled in, and
 * check the required questions against what comes back.
 */
import type { Fatca } from '@/auth/becomeClient/fatcaModel'

/**
 * Makes new option objects on each call, with nothing selected.
 */
const options = (...values: readonly string[]) => values.map(value => ({ value, selected: false }))

/** The registered address, which comes from the state's portal. */
const registeredAt = {
  postalCode: '125080',
  country: 'Россия',
  settlementName: 'Москва',
  street: 'ул. Садовая',
  building: '12',
}

/**
 * Ids must be unique over all pages and children, since answers are kept in one flat map. The
 * preset address of question 21 is just a proposal: it counts as answered once the client sends it
 * back.
 */
export const fatcaQuestions: Fatca = {
  description: 'Закон обязывает банк спросить, платите ли вы налоги за рубежом.',
  pages: [
    {
      title: 'Налоговое резидентство',
      questions: [
        {
          id: '11',
          text: 'Вы налоговый резидент другой страны?',
          type: 'RADIO_GROUP',
          required: true,
          options: options('Нет', 'Да'),
          childs: [{ id: '12', text: 'Страна', type: 'STRING', required: true, showOptions: [{ value: 'Да' }] }],
        },
        {
          id: '13',
          text: 'ИНН',
          type: 'STRING',
          regularExpression: '^\\d{12}$',
          maxLength: 12,
          placeHolder: '12 цифр',
        },
      ],
    },
    {
      title: 'Адрес регистрации',
      questions: [
        { id: '21', text: 'Адрес', type: 'ADDRESS', required: true, answer: registeredAt },
        { id: '22', text: 'Дата регистрации', type: 'DATE', required: true },
      ],
    },
    {
      title: 'Доходы',
      questions: [
        {
          id: '31',
          text: 'Источники дохода',
          type: 'RADIO_GROUP',
          multiple: true,
          required: true,
          options: options('Зарплата', 'Пенсия', 'Свое дело', 'Сбережения'),
        },
      ],
    },
  ],
}
