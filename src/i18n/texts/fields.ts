/**
 * Holds the Russian texts for resuming an interrupted session, adding or deleting repeated fields,
 * and two validation errors. The "%s" names what is added.
 */
export default {
  'confirm/abortedSession/no': 'На главную',
  'confirm/abortedSession/resume': 'Хотите продолжить прерванный сеанс?',
  'confirm/abortedSession/yes': 'Продолжить',
  'dynamicField/addField': '+ Добавить еще %s',
  'dynamicField/deleteField': 'Удалить',
  'errors/mandatoryOneOfFields': 'Один из вариантов должен быть выбран',
  'errors/mandatoryToBeChanged': 'Значение поля должно быть изменено',
} as const
