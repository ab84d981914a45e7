/*
 * Draws one linked slot as a card with its name, switch, address and port, and a note about its
 * token.
 */
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import { Ks, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgAddress, CfgPort } from "../fields/fields";
import { ConfigCard } from "../fields/ConfigCard";
import type { Slot } from "../fields/Settings";
import { cfgOn, cfgStr } from "../frame/values";
import { AddressLine } from "../neighbours/AddressLine";
import { usualPort } from "./findLinkable";
import { longestName } from "./linkedSettings";

/**
 * The order matters: a row that was just linked carries the `token` itself, whereas a row can also
 * have nothing but the flag `has_token`. Only without both does the note say that there is no
 * token.
 */
const tokenNote = ({ values }: Slot) => {
  if (cfgStr(values["token"])) return { text: S.dexTokenAuto, color: Ks.palette.success };
  if (cfgOn(values["has_token"])) return { text: S.dexTokenStored, color: Ks.palette.success };
  return { text: S.dexNoToken };
};

/**
 * Clearing empties the fields but keeps the row and its id, so the save still sends this slot. A
 * slot that comes back without name, address and token is hidden at the next read.
 */
export const LinkedCard = ({ slot }: { slot: Slot }) => (
  <ConfigCard
    of={slot}
    title={`#${slot.number}`}
    badge={`#${slot.number}`}
    named={longestName}
    nameHint={S.dvDeviceName}
    switched={{ otherwise: true }}
  >
    <AddressLine onClear={() => slot.set({ name: "", ip: "", token: null })}>
      <CfgAddress of={slot} name="ip" label={S.dinAddr} placeholder="192.168.1.60" maxLength={15} />
      <CfgPort of={slot} name="port" label={S.dcPort} otherwise={usualPort} />
    </AddressLine>
    <KsNote icon={KeyIcon} {...tokenNote(slot)} />
  </ConfigCard>
);
