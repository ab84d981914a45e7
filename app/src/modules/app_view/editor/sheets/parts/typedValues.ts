import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { typedNumber } from "@/utils/typedNumber";

const hexNumber = (text: string) => {
  const [, sign, digits] = /^([+-]?)0x([\da-f]+)$/i.exec(text.trim()) ?? [];
  return digits === undefined ? undefined : read.decimal(Number.parseInt(sign + digits, 16));
};

/** For a field that takes numbers only. */
export const numberIn = (text: string): number | undefined => hexNumber(text) ?? typedNumber(text);

/** For what is sent to a device, where a comma is no decimal point: "255,0" stays a text. */
export const numberOrText = (text: string): number | string =>
  hexNumber(text) ?? read.numeric(text) ?? text.trim();

/** A list of choices, one per line: "Low = 1", or "Auto" if the label is also the value. */
export const choicesText = (choices: unknown): string =>
  read
    .list(choices)
    .map((choice) => {
      if (!isObject(choice)) return read.spelled(choice);
      const [label, value] = [
        read.spelled(choice["label"]),
        read.spelled(choice["value"] ?? choice["label"]),
      ];
      return choice["label"] == null || label === value ? value : `${label} = ${value}`;
    })
    .join("\n");

export const choicesIn = (text: string): { label: string; value: number | string }[] | undefined => {
  const choices = text
    .split("\n")
    .filter((line) => line.trim())
    .map((line) => {
      const at = line.indexOf("=");
      return { label: (at < 0 ? line : line.slice(0, at)).trim(), value: numberOrText(line.slice(at + 1)) };
    });
  return choices.length > 0 ? choices : undefined;
};
