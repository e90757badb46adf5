import {
  type ComponentPropsWithoutRef,
  type FormEvent,
  type ReactNode,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { emptiedKey } from '@/core/omni/openDraft'
import { joinPath } from '@/core/utils/paths'
import type { Form } from './declareForm'
import { FormPlaceContext, useFormPlace } from './formPlace'
import type { FormErrors } from './formSlice'
import { type FormSettings, LiveForm } from './liveForm'
import { useEmptied } from './useEmptied'

interface OpenFormProps extends FormSettings, Omit<ComponentPropsWithoutRef<'form'>, 'form' | 'name' | 'onSubmit'> {
  readonly form: Form
}

const focusable = 'input, select, textarea, button, [href], [tabindex]'

/** Scrolls to the first of these fields and focuses it. A field without an input has its name in `data-field`. */
function showFirstOf(names: ReadonlySet<string>, root: HTMLElement | null) {
  const marked = root?.querySelectorAll<HTMLElement>('[name], [data-field]') ?? []
  const field = Array.from(marked).find(element =>
    names.has(element.dataset.field ?? element.getAttribute('name') ?? ''),
  )
  field?.scrollIntoView({ block: 'center' })
  const target = field?.matches(focusable) ? field : field?.querySelector<HTMLElement>(focusable)
  target?.focus({ preventScroll: true })
}

function OpenForm({
  form: declared,
  initialValues,
  rules,
  validate,
  onSubmit,
  enableReinitialize,
  keepDirtyOnReinitialize,
  children,
  ...attributes
}: OpenFormProps) {
  const settings: FormSettings = {
    initialValues,
    rules,
    validate,
    onSubmit,
    enableReinitialize,
    keepDirtyOnReinitialize,
  }
  const root = useRef<HTMLFormElement>(null)
  const [form] = useState(() => new LiveForm(declared, settings, wrong => showFirstOf(wrong, root.current)))
  const place = useMemo(() => ({ form, section: form.section }), [form])
  const [, setIsOpen] = useState(false)

  useLayoutEffect(() => form.update(settings))
  useLayoutEffect(() => {
    form.show()
    // Makes React bring everything that reads the record up to date before it paints.
    setIsOpen(true)
    return () => form.hide()
  }, [form])
  useEffect(() => () => form.leave(), [form])

  const submit = (event: FormEvent) => {
    event.preventDefault()
    // Otherwise sending a form in a window that this page has opened would send this one too.
    event.stopPropagation()
    void form.submit()
  }

  const touch = () => form.touch()

  return (
    <FormPlaceContext value={place}>
      {/* A picker's sheet lies elsewhere on the page, but its events come through here, too. */}
      <form
        noValidate
        {...attributes}
        ref={root}
        onSubmit={submit}
        onPointerDownCapture={touch}
        onKeyDownCapture={touch}
        onInputCapture={touch}
        onPasteCapture={touch}
      >
        {children}
      </form>
    </FormPlaceContext>
  )
}

export interface BoundFormProps<Values extends object>
  extends Omit<OpenFormProps, 'form' | 'initialValues' | 'onSubmit' | 'validate'> {
  readonly form: Form<Values>
  readonly initialValues?: NoInfer<Partial<Values>> | undefined
  /** Checks that need several fields: messages by field. */
  validate?(values: NoInfer<Partial<Values>>): FormErrors
  /** Called with the values when all fields are right. A promise keeps the form submitting until it settles. */
  onSubmit?(values: NoInfer<Partial<Values>>): unknown
}

/**
 * A form whose values live in the state under its name. Only the fields that change are drawn again. It opens anew, with
 * all that it contains, once its document may have been signed.
 */
export function BoundForm<Values extends object>(props: BoundFormProps<Values>) {
  const emptied = useEmptied(props.form)
  // The cast is safe: the record's values come from this form's own fields.
  return <OpenForm key={`${emptiedKey(props.form.draft)} ${emptied}`} {...(props as OpenFormProps)} />
}

interface FormSectionProps {
  readonly name: string
  readonly children?: ReactNode
}

/** Puts its name before those of the fields in it: "address" makes "city" into "address.city". */
export function FormSection({ name, children }: FormSectionProps) {
  const { form, section } = useFormPlace()
  const place = useMemo(() => ({ form, section: joinPath(section, name) }), [form, section, name])
  return <FormPlaceContext value={place}>{children}</FormPlaceContext>
}
