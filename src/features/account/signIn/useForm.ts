import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { FieldErrors } from './validation';

interface FormState<Name extends string> {
  values: Record<Name, string>;
  errors: FieldErrors<Name>;
  /** The fields that have lost the focus once. Only these show their errors. */
  touched: readonly Name[];
}

/** A form with an error for each field, and one for the whole form. */
export function useForm<Name extends string>(
  empty: Record<Name, string>,
  validate: (values: Record<Name, string>) => FieldErrors<Name>,
) {
  const [form, setForm] = useState<FormState<Name>>({ values: empty, errors: {}, touched: [] });
  const [formError, setFormError] = useState('');
  const { values, errors, touched } = form;
  const names = Object.keys(empty) as Name[];
  const inputs = useRef<Partial<Record<Name, TextInput | null>>>({});

  /** Makes the return key go to the next field. By default, it closes the keyboard. */
  const returnKeyProps = (next: Name | undefined) =>
    next && {
      returnKeyType: 'next' as const,
      blurOnSubmit: false,
      onSubmitEditing: () => inputs.current[next]?.focus(),
    };

  return {
    values,
    formError,
    setFormError,

    /** The props of the field with this name. */
    field: (name: Name) => ({
      ref: (input: TextInput | null) => {
        inputs.current[name] = input;
      },
      ...returnKeyProps(names[names.indexOf(name) + 1]),
      value: values[name],
      error: (touched.includes(name) && errors[name]) || '',
      valid: values[name] !== '' && !errors[name],
      // Updates from the last state: a password manager fills two fields before the next render.
      onChangeText: (text: string) => {
        setFormError('');
        setForm((last) => {
          const next = { ...last.values, [name]: text };
          return {
            ...last,
            values: next,
            errors: last.touched.includes(name) ? validate(next) : last.errors,
          };
        });
      },
      onBlur: () =>
        setForm((last) => ({
          ...last,
          errors: validate(last.values),
          touched: [...last.touched, name],
        })),
    }),

    /** Validates the form and shows the errors of all fields. Returns true if there are none. */
    check(): boolean {
      const found = validate(values);
      setFormError('');
      setForm((last) => ({ ...last, errors: found, touched: names }));
      return Object.keys(found).length === 0;
    },
  };
}
