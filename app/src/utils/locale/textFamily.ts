import type { Messages } from "@/generated/S";

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/**
 * For texts that a server names. `textFamily(S, "ckF")("device.sms_control")` is `S.ckFDeviceSmsControl`; undefined if
 * there is no such text, or too few values for it. The build finds the family by exactly this form of call.
 */
export const textFamily =
  (all: Messages, start: string) =>
  (name: string, ...values: readonly (string | number)[]): string | undefined => {
    const text: unknown = all[(start + name.split(/[._]/).map(capital).join("")) as keyof Messages];
    if (typeof text !== "function") return typeof text === "string" ? text : undefined;
    try {
      return (text as (...values: (string | number)[]) => string)(...values);
    } catch {
      return undefined;
    }
  };
