import * as read from "@/utils/read";

/** The address that an option holds, if it is one of the web: never a script, a file or another app. */
export const webAddress = (option: unknown): string | undefined => {
  const address = read.trimmed(option) ?? "";
  return /^https?:\/\/[^/]/i.test(address) && URL.canParse(address) ? address : undefined;
};
