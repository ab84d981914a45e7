import { createHmac } from "node:crypto";

const ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";
const STEP = 30_000;

const decode = (secret: string) => {
  const bits = Array.from(secret, (letter) => ALPHABET.indexOf(letter).toString(2).padStart(5, "0")).join("");
  return Buffer.from(bits.match(/.{8}/g)?.map((byte) => parseInt(byte, 2)) ?? []);
};

/** A key of 32 letters and digits, from 20 random bytes. */
export const newSecret = (bytes: Uint8Array) => [...bytes].map((byte) => ALPHABET[byte & 31]).join("");

/** The six digits that an authenticator app shows at this time. */
export function totp(secret: string, time: number) {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(time / STEP)));
  const hash = createHmac("sha1", decode(secret)).update(counter).digest();
  const number = hash.readUInt32BE(hash[19]! & 15) & 0x7fffffff;
  return String(number % 1_000_000).padStart(6, "0");
}

/** Also accepts the previous and the next code, because clocks differ. */
export const isTotp = (secret: string, time: number, code: string) =>
  [time, time - STEP, time + STEP].some((at) => totp(secret, at) === code);
