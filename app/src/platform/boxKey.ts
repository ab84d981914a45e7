import { openDB } from "idb";
import { fromBase64, toBase64 } from "./files/base64";
import { isPhone } from "./phone";

const algorithm = { name: "AES-GCM", length: 256 } as const;
const uses: KeyUsage[] = ["encrypt", "decrypt"];

/**
 * The key that locks what the app keeps on this device, made on first use. On the phone its 32 bytes lie
 * in the system's key store; a browser keeps a key that no script can read out.
 * Fails when the store can't be read, so that nobody mistakes a short trouble for a first start.
 */
export const boxKey = (): Promise<CryptoKey> => (isPhone ? phoneKey() : browserKey());

/** What no later try will open, as after a restored backup. The key store has other names for a short trouble. */
const isLost = (error: unknown) =>
  /AEADBadTag|BadPadding|KeyPermanentlyInvalidated|invalid format/.test(String(error));

/** Whatever was locked with the key is lost, and the next call makes a new one. */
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
