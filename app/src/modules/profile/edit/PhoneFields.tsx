/*
 * Edits a phone number as two fields, the country and the digits, which go back to the form
 * together as one value. It keeps no copy of its own. Checks and messages come from the caller and
 * reach the number field alone.
 */
import { useMemo, type ComponentProps } from "react";
import { KsFieldRow, KsPickField, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { localeTag } from "@/utils/locale/locale";
import { pickOne } from "@/widgets/pick/PickSheet";
import { allCountriesIn, callingCodeOf, flagOf, type Phone } from "./phoneNumbers";

interface Props extends Pick<ComponentProps<typeof KsTextField>, "problem" | "error" | "onInput" | "onBlur"> {
  value: Phone;
  onChange: (phone: Phone) => void;
}

/**
 * Hidden from screen readers, because the name of the country stands next to it.
 */
const flagMark = ({ id }: { id: Parameters<typeof flagOf>[0] }) => <span aria-hidden>{flagOf(id)}</span>;

/** A phone number and its country. Another country keeps the digits. */
export const PhoneFields = ({ value, onChange, ...field }: Props) => {
  const { country, number } = value;
  const language = localeTag();
  // The list covers all countries, so it is built again for another language and not for each
  // typed digit.
  const choices = useMemo(() => allCountriesIn(language), [language]);
  // A country without a name in the list shows its code.
  const name = choices.find(({ id }) => id === country)?.name ?? country;

  const pick = async () => {
    const picked = await pickOne({
      title: S.selectCountry,
      choices,
      chosen: country,
      leading: flagMark,
    });
    // Closing the sheet or picking the same country reports nothing, so the form doesn't count it
    // as a change.
    if (picked && picked.id !== country) onChange({ country: picked.id, number });
  };
  return (
    <KsFieldRow least={14}>
      <KsPickField
        required
        label={S.country}
        value={`${flagOf(country)} ${name}`}
        onOpen={() => void pick()}
      />
      <KsTextField
        {...field}
        type="tel"
        label={S.phone}
        helper={S.phoneNumberHelperText}
        autoComplete="tel-national"
        // A number that starts with "+" has a country code of its own.
        prefix={number.trim().startsWith("+") ? undefined : <bdi dir="ltr">{callingCodeOf(country)}</bdi>}
        value={number}
        onChange={(typed) => onChange({ country, number: typed })}
      />
    </KsFieldRow>
  );
};
