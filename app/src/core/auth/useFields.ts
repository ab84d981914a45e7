import { useState } from "react";
import { S } from "@/generated/S";

type Check = (value: string) => string | undefined;

/**
 * The texts of a form. What is wrong shows once the form was sent, and goes as soon as it is mended. Fields that
 * are always drawn take `field(name)` as their properties.
 */
export const useFields = <Name extends string>(
  start: Readonly<Record<Name, string>>,
  checks: Partial<Record<Name, Check>>,
) => {
  const [values, setValues] = useState(start);
  const [isChecked, setIsChecked] = useState(false);
  const problemOf = (name: Name) => checks[name]?.(values[name]);

  const set = (name: Name, value: string) => setValues((before) => ({ ...before, [name]: value }));
  return {
    values,
    set,
    field: (name: Name) => ({
      name,
      value: values[name],
      onChange: (value: string) => set(name, value),
      error: isChecked ? problemOf(name) : undefined,
    }),
    /** False when something is wrong; the first such field gets the focus. */
    check: (form: HTMLFormElement) => {
      setIsChecked(true);
      const names = Object.keys(checks) as Name[];
      const wrong = names.find(problemOf);
      const field = wrong && form.elements.namedItem(wrong);
      if (field instanceof HTMLElement) field.focus();
      return wrong === undefined;
    },
  };
};

export const isRequired = (label: string): Check => {
  return (value) => (value.trim() ? undefined : `${label} ${S.isRequiredText}`);
};

export const isEmail = (value: string): boolean => /^[^\s@]+@[^\s@]+$/.test(value.trim());
