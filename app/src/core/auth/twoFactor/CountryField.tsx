/*
 * Shows the chosen country and opens a sheet to pick another; the parent holds the value.
 */
import { useMemo } from "react";
import { KsPickField } from "@/config/themes";
import { S } from "@/generated/S";
import { localeTag } from "@/utils/locale/locale";
import { pickOne } from "@/widgets/pick/PickSheet";
import { countriesIn } from "../countries";

interface Props {
  /** Its two letters. */
  value: string | undefined;
  onChange: (country: string) => void;
}

/** The country of a phone number, with its calling code. */
export const CountryField = ({ value, onChange }: Props) => {
  const choices = useMemo(() => countriesIn(localeTag()), []);
  // Stays `undefined` for a value that isn't in the list, and the field is then empty.
  const chosen = choices.find(({ id }) => id === value);
  const pick = async () => {
    const country = await pickOne({ title: S.country, choices, chosen: value });
    if (country) onChange(country.id);
  };
  // The marks around the calling code isolate it as left-to-right, so that "+" stays in front in
  // right-to-left languages.
  return (
    <KsPickField
      label={S.country}
      value={chosen && `${chosen.name} \u2066${chosen.detail}\u2069`}
      onOpen={() => void pick()}
    />
  );
};
