/*
 * Draws the pin fields that the type of a slot calls for: two for type 1, one for types 2 and 3,
 * otherwise none.
 */
import { CfgNumber } from "../fields/fields";
import type { Settings } from "../fields/Settings";
import { cfgInt } from "../frame/values";
import { addonFlags } from "./addonTypes";

export function PinFields({ slot }: { slot: Settings }) {
  const { hasPin, hasTransmitPin, pinLabel, transmitPinLabel } = addonFlags(cfgInt(slot.values["type"]));
  return (
    <>
      {hasPin && <CfgNumber of={slot} name="gpio" label={pinLabel} />}
      {hasTransmitPin && <CfgNumber of={slot} name="gpio2" label={transmitPinLabel} />}
    </>
  );
}
