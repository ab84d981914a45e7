import * as read from "./read";

/** A typed or stored text, if it is a web address: never a script, a file or another app. */
export const webAddress = (value: unknown): string | undefined => {
  const address = read.trimmed(value) ?? "";
  return /^https?:\/\/[^/]/i.test(address) && URL.canParse(address) ? address : undefined;
};
