import { useState } from "react";
import type { Command } from "../../live/useCommand";

/**
 * The value of a slider: the finger's while it is held and until the device has answered, then the reported one.
 * Where nothing is reported, the last one that was taken stays.
 */
export const useSlid = (reported: number | undefined, { state }: Pick<Command, "state">) => {
  const [own, setOwn] = useState<{ value: number; isHeld: boolean }>();
  const isSettled = own?.isHeld === false && state !== "sent";
  if (isSettled && (reported !== undefined || state === "failed")) setOwn(undefined);
  return {
    value: own?.value ?? reported,
    isHeld: own?.isHeld === true,
    move: (value: number) => setOwn({ value, isHeld: true }),
    /** With the value that is sent; without one, the move is taken back. */
    letGo: (value?: number) => setOwn(value === undefined ? undefined : { value, isHeld: false }),
  };
};
