import {
  getCountries,
  getCountryCallingCode,
  parsePhoneNumberFromString,
  type CountryCode,
} from "libphonenumber-js/max";
import { countriesIn } from "@/core/auth/countries";

export type Country = CountryCode;

/** A number as the form holds it. */
export interface Phone {
  readonly country: Country;
  readonly number: string;
}

/** A stored text that isn't a phone number is shown as it is. */
export const readPhone = (stored = ""): Phone => {
  const parsed = parsePhoneNumberFromString(stored);
  const country =
    parsed?.country ?? getCountries().find((id) => getCountryCallingCode(id) === parsed?.countryCallingCode);
  return parsed && country ? { country, number: parsed.nationalNumber } : { country: "US", number: stored };
};

/** "+", the country code and the number. Undefined for an invalid number. */
export const internationalForm = ({ country, number }: Phone): string | undefined => {
  const parsed = parsePhoneNumberFromString(number.trim(), { defaultCountry: country, extract: false });
  return parsed?.isValid() ? parsed.number : undefined;
};

export const callingCodeOf = (country: Country): string => `+${getCountryCallingCode(country)}`;

/** Each letter has a regional indicator symbol, and two of those are drawn as a flag. */
export const flagOf = (country: string): string =>
  country.replace(/[A-Z]/g, (letter) => String.fromCodePoint(0x1f1a5 + letter.charCodeAt(0)));

export const allCountriesIn = (tag: string) =>
  countriesIn(tag, new Map(getCountries().map((id) => [id, getCountryCallingCode(id)])));
