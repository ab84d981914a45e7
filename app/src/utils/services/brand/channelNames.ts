import * as read from "@/utils/read";

/** What the company calls an output ("do1") or input ("di1") of a device. */
export interface ChannelName {
  readonly key: string;
  readonly name: string;
  /** Asks for a confirmation before switching. */
  readonly confirm: boolean;
}

const longest = 60;

export const readChannelNames = (list: unknown): ChannelName[] =>
  read.objects(list).map(({ key, name, confirm }) => ({
    key: read.text(key) ?? "",
    name: read.text(name) ?? "",
    confirm: confirm === true,
  }));

/** Removes empty entries and duplicate keys. */
export const cleanChannelNames = (names: readonly ChannelName[]): ChannelName[] => {
  const cleaned = new Map<string, ChannelName>();
  for (const { key: rawKey, name: rawName, confirm } of names) {
    const [key, name] = [rawKey.trim(), rawName.trim().slice(0, longest)];
    if (key && (name || confirm) && !cleaned.has(key)) cleaned.set(key, { key, name, confirm });
  }
  return [...cleaned.values()];
};

/** The company's name of a channel, or else the device's own, `fallback`, or else `standard`. */
export const channelNameFor = (
  key: string | readonly string[],
  names: readonly ChannelName[] | undefined,
  fallback: string | undefined,
  standard: string,
): string =>
  names?.find((entry) => [key].flat().includes(entry.key) && entry.name.trim())?.name.trim() ||
  fallback?.trim() ||
  standard;

/** Whether the company requires a confirmation before it is switched. */
export const asksFirst = (key: string, names: readonly ChannelName[] | undefined): boolean =>
  names?.some((entry) => entry.key === key && entry.confirm) ?? false;
