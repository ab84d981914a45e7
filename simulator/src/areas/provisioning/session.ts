import {
  type Cipher,
  createCipheriv,
  createHash,
  createPublicKey,
  diffieHellman,
  generateKeyPairSync,
  randomBytes,
} from "node:crypto";
import { bytesField, numberField, parse } from "./protobuf";
import type { Station } from "./station";

export const ENDPOINTS = ["prov-scan", "prov-session", "prov-config"] as const;

/** How a device behaves in the handshake. An impostor doesn't know the PIN, but acts as if it did. */
export type Manner = "honest" | "plainText" | "impostor";

/** Handles the bytes sent to an endpoint and returns the reply. If it throws, a real device disconnects. */
export type DeviceSession = (endpoint: string, body: Buffer) => Buffer;

const secured = (message: number, payload: Buffer) =>
  Buffer.concat([numberField(2, 1), bytesField(11, numberField(1, message), payload)]);

/** The device's side of one connection: the Security1 handshake, then requests about its Wi-Fi. */
export function createSession(station: Station, pin: string, manner: Manner): DeviceSession {
  const pair = generateKeyPairSync("x25519");
  const ownKey = Buffer.from(pair.publicKey.export({ format: "jwk" }).x!, "base64url");
  let clientKey: Buffer | undefined;
  /** In counter mode encrypting and decrypting are the same, so one cipher serves both directions. */
  let stream: Cipher | undefined;
  let proven = false;

  function greet(theirs: Buffer) {
    const publicKey = createPublicKey({
      key: { kty: "OKP", crv: "X25519", x: theirs.toString("base64url") },
      format: "jwk",
    });
    const secret = diffieHellman({ privateKey: pair.privateKey, publicKey });
    const mask = pin && manner === "honest" ? createHash("sha256").update(pin).digest() : Buffer.alloc(32);
    const counter = randomBytes(16);
    // Close to its end, so that every session sees the counter carry over into the bytes before.
    counter.writeUInt32BE(0xff_ff_ff_fa, 12);
    clientKey = theirs;
    stream = createCipheriv(
      "aes-256-ctr",
      secret.map((byte, at) => byte ^ mask[at]!),
      counter,
    );
    return secured(1, bytesField(21, bytesField(2, ownKey), bytesField(3, counter)));
  }

  function verify(proof: Buffer) {
    if (!stream || !clientKey) throw new Error("No greeting came first");
    if (!stream.update(proof).equals(ownKey) && manner === "honest") throw new Error("Key mismatch");
    proven = true;
    return secured(3, bytesField(23, bytesField(3, stream.update(clientKey))));
  }

  function handshake(body: Buffer) {
    if (manner === "plainText") return bytesField(10, numberField(1, 1), bytesField(21));
    const request = parse(body);
    if (request.number(2) !== 1) throw new Error("Security version mismatch");
    const payload = parse(request.bytes(11));
    proven = false;
    if (payload.number(1) === 0) return greet(parse(payload.bytes(20)).bytes(1));
    if (payload.number(1) === 2) return verify(parse(payload.bytes(22)).bytes(2));
    throw new Error("Unknown message");
  }

  return (endpoint, body) => {
    if (endpoint === "prov-session") return handshake(body);
    if (!proven || !stream) throw new Error("No session");
    const request = parse(stream.update(body));
    return stream.update(endpoint === "prov-scan" ? station.scan(request) : station.configure(request));
  };
}
