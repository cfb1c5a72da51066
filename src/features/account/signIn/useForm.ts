import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { FieldErrors } from './validation';

interface FormState<Name extends string> {
  values: Record<Name, string>;
  errors: FieldErrors<Name>;
  /** The fields that were left once; only these show their errors. */
  touched: readonly Name[];
}

/** The fields of a form that tells what is wrong with each, and one error for the form itself. */
export function useForm<Name extends string>(
  empty: Record<Name, string>,
  validate: (values: Record<Name, string>) => FieldErrors<Name>,
) {
  const [form, setForm] = useState<FormState<Name>>({ values: empty, errors: {}, touched: [] });
  const [formError, setFormError] = useState('');
  const { values, errors, touched } = form;
  const names = Object.keys(empty) as Name[];
  const inputs = useRef<Partial<Record<Name, TextInput | null>>>({});

  /** Left to itself, the return key closes the keyboard in every field. */
  const leadingTo = (next: Name | undefined) =>
    next && {
      returnKeyType: 'next' as const,
      submitBehavior: 'submit' as const,
      onSubmitEditing: () => inputs.current[next]?.focus(),
    };

  return {
    values,
    formError,
    setFormError,

    /** What the field of that name takes. */
    field: (name: Name) => ({
      ref: (input: TextInput | null) => {
        inputs.current[name] = input;
      },
      ...leadingTo(names[names.indexOf(name) + 1]),
      value: values[name],
      error: (touched.includes(name) && errors[name]) || '',
      valid: values[name] !== '' && !errors[name],
      // A password manager fills two fields before the next render, so each change builds on the last.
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

    /** Shows every error there is; true when there is none. */
    check(): boolean {
      const found = validate(values);
      setFormError('');
      setForm((last) => ({ ...last, errors: found, touched: names }));
      return Object.keys(found).length === 0;
    },
  };
}
