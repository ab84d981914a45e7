/*
 * Checks the encoding and reading of messages against literal bytes.
 */
import { expect, test } from "vitest";
import { encode, Message } from "./message";

const bytes = (hex: string) => Uint8Array.from(hex.split(" "), (byte) => Number.parseInt(byte, 16));

test("zeros are left out, an empty message is not, and fields past 15 take two bytes", () => {
  const fields = { 1: 0, 2: 1, 3: false, 11: { 1: 2, 20: { 1: bytes("ff 00") } }, 14: {} };
  // A tag is the field number times 8 plus the wire type: field 2 gives 10, while field 20 gives
  // 162, which takes the two bytes a2 01.
  expect(encode(fields)).toEqual(bytes("10 01 5a 09 08 02 a2 01 04 0a 02 ff 00 72 00"));
});

test("a negative number is read from its ten bytes, and unknown fields are passed over", () => {
  // Field 7 comes first, with four fixed bytes that the reader has to skip.
  const message = new Message(bytes("3d 01 02 03 04 18 d2 ff ff ff ff ff ff ff ff 01"));
  expect([message.number(3), message.number(5)]).toEqual([-46, 0]);
});

test("a reply that is cut off, empty or a refusal doesn't pass for success", () => {
  // Five bytes are announced, but one follows.
  expect(() => new Message(bytes("5a 05 08"))).toThrow("cut off");
  expect(() => new Message(new Uint8Array()).message(11)).toThrow("lacks field 11");
  expect(() => new Message(bytes("08 04")).accepted(1)).toThrow("status 4");
});
