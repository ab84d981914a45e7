import * as read from "./read";

/** What was typed or stored, if it is an address of the web: never a script, a file or another app. */
export const webAddress = (value: unknown): string | undefined => {
  const address = read.trimmed(value) ?? "";
  return /^https?:\/\/[^/]/i.test(address) && URL.canParse(address) ? address : undefined;
};
