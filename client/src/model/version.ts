import { FormatError, text } from "./read";

/** A version of the server, or of the app as the server announces it. */
export interface PlatformVersion {
  readonly major: number;
  readonly minor: number;
  readonly maintenance: number;
  readonly patch?: number;
  /** Capital letters, often none. */
  readonly suffix: string;
  readonly snapshot: boolean;
}

/** Takes the first version in a text: "4.0.1", "v4.0.1.2RC", "4.0.1-SNAPSHOT". */
export const platformVersionFromString = (value: unknown): PlatformVersion => {
  const source = text(value);
  const [, digits = "", suffix = "", snapshot] = /([\d.]+)([A-Z]*)(-SNAPSHOT)?/.exec(source) ?? [];
  const parts = digits.split(".").slice(0, 4);
  const [major, minor, maintenance, patch] = parts.map(Number);
  if (parts.includes("") || major === undefined || minor === undefined || maintenance === undefined)
    throw new FormatError(`Invalid platform version string: ${source}`);
  return {
    major,
    minor,
    maintenance,
    ...(patch === undefined ? {} : { patch }),
    suffix,
    snapshot: snapshot !== undefined,
  };
};

export const versionString = ({ major, minor, maintenance, patch, suffix, snapshot }: PlatformVersion) =>
  [major, minor, maintenance, patch].filter((part) => part !== undefined).join(".") +
  suffix +
  (snapshot ? "-SNAPSHOT" : "");
