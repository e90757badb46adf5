/**
 * Holds the Russian labels and success messages for creating and deleting notes. None of them has
 * a placeholder, so they need no arguments.
 */
export default {
  'marks/body': 'Текст заметки',
  'marks/color': 'Цвет заметки',
  'marks/create': 'Создать заметку',
  'marks/createSuccess': 'Заметка успешно создана',
  'marks/creation': 'Создание заметки',
  'marks/delete': 'Удалить заметку',
  'marks/deleteSuccess': 'Заметка успешно удалена',
  'marks/deletion': 'Удаление заметки',
  'marks/subject': 'Тема заметки',
} as const
