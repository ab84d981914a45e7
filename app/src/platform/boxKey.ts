import { openDB } from "idb";
import { fromBase64, toBase64 } from "./files/base64";
import { isPhone } from "./phone";

const algorithm = { name: "AES-GCM", length: 256 } as const;
const uses: KeyUsage[] = ["encrypt", "decrypt"];

/**
 * The key that encrypts what the app stores on this device, created on first use. On the phone its 32 bytes are in the
 * system's key store; a browser has a key that scripts can't export. Rejects if the key store can't be read, so that a
 * temporary fault isn't taken for a first start.
 */
export const boxKey = (): Promise<CryptoKey> => (isPhone ? phoneKey() : browserKey());

/** Errors that no retry will fix, as after a restored backup. The key store has other names for a temporary fault. */
const isLost = (error: unknown) =>
  /AEADBadTag|BadPadding|KeyPermanentlyInvalidated|invalid format/.test(String(error));

/** Everything that was encrypted with the key is lost, and the next call creates a new one. */
export const forgetBoxKey = async (): Promise<void> => {
  if (!isPhone) return;
  const { SecureStorage } = await import("@aparajita/capacitor-secure-storage");
  await SecureStorage.removeItem("key");
};

const phoneKey = async () => {
  const { SecureStorage } = await import("@aparajita/capacitor-secure-storage");
  const kept = await SecureStorage.getItem("key").catch(async (error: unknown) => {
    if (!isLost(error)) throw error;
    await forgetBoxKey();
    return null;
  });
  const text = kept ?? toBase64Url(crypto.getRandomValues(new Uint8Array(32)));
  if (kept === null) await SecureStorage.setItem("key", text);
  return crypto.subtle.importKey("raw", fromBase64Url(text), algorithm, false, uses);
};

const browserKey = async () => {
  const database = await openDB("kestrin-keys", 1, { upgrade: (db) => void db.createObjectStore("keys") });
  try {
    const kept: unknown = await database.get("keys", "key");
    if (kept instanceof CryptoKey) return kept;
    const key = await crypto.subtle.generateKey(algorithm, false, uses);
    await database.put("keys", key, "key");
    return key;
  } finally {
    database.close();
  }
};

const toBase64Url = (bytes: Uint8Array) => toBase64(bytes).replaceAll("+", "-").replaceAll("/", "_");

const fromBase64Url = (text: string) => fromBase64(text.replaceAll("-", "+").replaceAll("_", "/"));
