import { ctr } from "@noble/ciphers/aes.js";
import { equalBytes } from "@noble/ciphers/utils.js";
import { x25519 } from "@noble/curves/ed25519.js";
import { type Bytes, encode, type Fields, Message } from "./message";

export type Endpoint = "prov-session" | "prov-scan" | "prov-config";

/** Sends bytes to an endpoint of the device and gives those of its reply. */
export type Exchange = (endpoint: Endpoint, body: Bytes) => Promise<Uint8Array>;

/**
 * An encrypted session with a device that has proven its identity. One request at a time; a failure makes it unusable.
 */
export type Session = (endpoint: Endpoint, fields: Fields) => Promise<Message>;

/** The device and the phone have different proofs of possession. */
export class WrongPin extends Error {
  override name = "WrongPin";
}

/** The device would take the Wi-Fi password in plain text. */
export class NotEncrypted extends Error {
  override name = "NotEncrypted";
}

const SessionData = { secVer: 2, sec1: 11 } as const;
const Sec1Payload = { msg: 1, sc0: 20, sr0: 21, sc1: 22, sr1: 23 } as const;
const Command0 = { clientPubkey: 1 } as const;
const Response0 = { status: 1, devicePubkey: 2, deviceRandom: 3 } as const;
const Command1 = { clientVerifyData: 2 } as const;
const Response1 = { status: 1, deviceVerifyData: 3 } as const;

/** One key stream for both directions: each message goes on where the last one ended, also within a block. */
const streamOf = (key: Uint8Array, firstCounter: Uint8Array) => {
  let used = 0;
  return (bytes: Uint8Array): Bytes => {
    // A whole set-up is a few kilobytes, so starting from the first counter each time costs nothing.
    const start = used;
    used += bytes.length;
    const placed = new Uint8Array(used);
    placed.set(bytes, start);
    return ctr(key, firstCounter).encrypt(placed).slice(start);
  };
};

const keyOf = async (sharedSecret: Uint8Array, pop: string) => {
  if (!pop) return sharedSecret;
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(pop)));
  return sharedSecret.map((byte, at) => byte ^ digest[at]!);
};

/** Agrees on a key with the device, and opens a session only if the device proves that it knows `pop`. */
export const openSession = async (exchange: Exchange, pop: string): Promise<Session> => {
  const ask = async (payload: Fields) => {
    const body = encode({ [SessionData.secVer]: 1, [SessionData.sec1]: payload });
    const reply = new Message(await exchange("prov-session", body));
    if (reply.number(SessionData.secVer) !== 1) throw new NotEncrypted();
    return reply.message(SessionData.sec1);
  };

  const { secretKey, publicKey } = x25519.keygen();
  const greeting = await ask({
    [Sec1Payload.msg]: 0,
    [Sec1Payload.sc0]: { [Command0.clientPubkey]: publicKey },
  });
  const offer = greeting.message(Sec1Payload.sr0).accepted(Response0.status);
  const deviceKey = offer.bytes(Response0.devicePubkey);
  const key = await keyOf(x25519.getSharedSecret(secretKey, deviceKey), pop);
  const crypt = streamOf(key, offer.bytes(Response0.deviceRandom));

  // A device doesn't say that the proof is wrong: it refuses the request, or hangs up.
  const proof = await ask({
    [Sec1Payload.msg]: 2,
    [Sec1Payload.sc1]: { [Command1.clientVerifyData]: crypt(deviceKey) },
  })
    .then((reply) => reply.message(Sec1Payload.sr1).accepted(Response1.status))
    .catch((cause: unknown) => Promise.reject(new WrongPin("The device refused the proof", { cause })));
  if (!equalBytes(crypt(proof.bytes(Response1.deviceVerifyData)), publicKey))
    throw new WrongPin("The device's proof is wrong");

  return async (endpoint, fields) => new Message(crypt(await exchange(endpoint, crypt(encode(fields)))));
};
