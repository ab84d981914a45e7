/*
 * Compares a chosen firmware image with the device it is meant for and lists every reason for
 * doubt, in a fixed order. An empty list means that no check objected.
 */
import { FirmwareImage } from "./FirmwareImage";

export type UpdateWarning = "otherProduct" | "otherBoard" | "sameVersion" | "older" | "locked";

const ownProject = "KESTRIN";

/**
 * Each run of digits is one number, so "v2.10-rc3" gives 2, 10 and 3. BigInt keeps long runs, such
 * as build stamps, exact.
 */
const numbersIn = (version: string) => (version.match(/\d+/g) ?? []).map(BigInt);

/** By their numbers: 1.2 is 1.2.0, and 1.9 is below 1.10. Undefined when one has none. */
export const compareVersions = (a: string, b: string): -1 | 0 | 1 | undefined => {
  const [ours, theirs] = [numbersIn(a), numbersIn(b)];
  if (ours.length === 0 || theirs.length === 0) return undefined;
  for (let place = 0; place < Math.max(ours.length, theirs.length); place++) {
    const [one, other] = [ours[place] ?? 0n, theirs[place] ?? 0n];
    if (one !== other) return one < other ? -1 : 1;
  }
  return 0;
};

/**
 * Equal texts count as the same even without digits, where compareVersions gives undefined.
 */
export const isSameVersion = (a: string, b: string): boolean => a === b || compareVersions(a, b) === 0;

/** Why this image may be the wrong one for a device. */
export const updateWarnings = (
  image: FirmwareImage,
  bytes: Uint8Array,
  { board, running, locked }: { board: string; running: string; locked: boolean },
): UpdateWarning[] =>
  (
    [
      image.project !== ownProject && "otherProduct",
      !FirmwareImage.contains(bytes, board) && "otherBoard",
      isSameVersion(image.version, running) && "sameVersion",
      compareVersions(image.version, running) === -1 && "older",
      locked && "locked",
    ] as const
  ).filter((warning) => warning !== false);
