/*
 * Draws one frame of the custom protocol as a card, with its payload, a HEX switch and the
 * transports picked for it. The card keeps no state of its own: it works everything out from
 * `frame.values` and hands each change to `frame.set`.
 */
import FrameIcon from "~icons/material-symbols/code-rounded";
import { Ks, KsChip, KsChipRow } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgCode } from "../fields/CfgCode";
import { ConfigCard } from "../fields/ConfigCard";
import type { Slot } from "../fields/Settings";
import { cfgInt, cfgOn } from "../frame/values";
import { transports } from "./frames";

// The same in every language.
const hex = "HEX";
const anAddress = "http://server/path";

export function FrameCard({ frame }: { frame: Slot }) {
  // `router` is a set of bits: 5 is 1 + 4, so TCP and RS485 are selected. A tap flips one bit by
  // XOR, so UDP turns 5 into 7, and TCP then turns 7 into 6.
  const router = cfgInt(frame.values["router"]);
  const isHex = cfgOn(frame.values["ishex"]);
  // `filter` keeps the very objects of `transports`, so `includes` below can compare by identity.
  // The address field depends on this list too; hiding it leaves `url` in the frame.
  const used = transports.filter(({ bit }) => (router & bit) !== 0);
  return (
    <ConfigCard
      icon={FrameIcon}
      color={Ks.palette.violet}
      title={`#${frame.number}`}
      trailing={
        <KsChip selected={isHex} color={Ks.palette.violet} onTap={() => frame.set({ ishex: Number(!isHex) })}>
          {hex}
        </KsChip>
      }
    >
      <CfgCode
        of={frame}
        name="message"
        label={S.lbkMessage}
        placeholder={isHex ? "A1B2C3…" : S.dapPayload}
        maxLength={63}
      />
      <KsChipRow label={S.dapTransports} wrap>
        {transports.map((transport) => (
          <KsChip
            key={transport.bit}
            selected={used.includes(transport)}
            onTap={() => frame.set({ router: router ^ transport.bit })}
          >
            {transport.label}
          </KsChip>
        ))}
      </KsChipRow>
      {used.some(({ needsAddress }) => needsAddress) && (
        <CfgCode
          of={frame}
          name="url"
          label={S.dinAddr}
          placeholder={anAddress}
          maxLength={95}
          inputMode="url"
        />
      )}
    </ConfigCard>
  );
}
