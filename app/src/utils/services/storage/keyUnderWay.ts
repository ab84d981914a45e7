import { unfinishedPrefix, type Unfinished } from "./Unfinished";

/** Each server has keys of its own. */
type Of = "platform" | "backend";
const kind = "authenticator";
const kindOf = (of: Of) => `${kind}_${of}`;
export const isKeyUnderWay = (name: string) => name.startsWith(`${unfinishedPrefix}_${kind}_`);

/** As long as people need to find their authenticator app, or to install one. */
const validFor = 15 * 60_000;

/**
 * The key that an authenticator app is being given. While that app is open, the phone may end this one, and a new key
 * would make the first one worthless. Encrypted, and deleted by `forgetKey`.
 */
export const keyUnderWay = async <Key>(
  unfinished: Unfinished,
  of: Of,
  make: () => Promise<Key>,
): Promise<Key> => {
  const kept = await unfinished.left(kindOf(of)).catch(() => undefined);
  if (kept !== undefined) return kept as Key;
  const key = await make();
  await unfinished.keep(kindOf(of), key, validFor).catch(console.error);
  return key;
};

/** The key was verified, or people have cancelled. */
export const forgetKey = (unfinished: Unfinished, of: Of): void =>
  void unfinished.done(kindOf(of)).catch(console.error);
