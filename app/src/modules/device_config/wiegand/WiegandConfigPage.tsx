/*
 * Draws a card for each Wiegand reader slot of the controller. useConfigForm reads and saves the
 * list through wiegandSettings, and SlotsScaffold hands each row to ReaderCard as a Slot, into
 * which the fields write by key.
 */
import NoneIcon from "~icons/material-symbols/badge-outline-rounded";
import { Ks, KsFieldRow } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgNumber, CfgSelect } from "../fields/fields";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { wiegandSettings } from "./wiegandSettings";

/** The code is the number of bits in a frame. */
const formats = () => [
  { value: 0, label: S.dinAny },
  { value: 26, label: "26-bit (HID)" },
  { value: 34, label: "34-bit" },
  { value: 37, label: "37-bit" },
];

export function WiegandConfigPage() {
  const form = useConfigForm({ of: "wiegand", ...wiegandSettings });
  return (
    <SlotsScaffold
      form={form}
      title={S.dinWiegandTitle}
      hint={S.dinWiegandHint}
      none={{ icon: NoneIcon, text: S.dinNoWiegand }}
    >
      {(reader) => <ReaderCard reader={reader} />}
    </SlotsScaffold>
  );
}

/**
 * An empty pin field shows S.dinPinOff, and wiegandSettings has its own fallback for such a pin.
 * The 26 is a fallback of the select alone: saving adds no bit_format to a reader that has none.
 */
const ReaderCard = ({ reader }: { reader: Slot }) => (
  <ConfigCard
    of={reader}
    badge={`W${reader.number}`}
    color={Ks.palette.warning}
    title={S.dinReader(reader.number)}
    named={16}
    switched
  >
    <KsFieldRow>
      <CfgNumber of={reader} name="d0_pin" label={S.dinD0} placeholder={S.dinPinOff} />
      <CfgNumber of={reader} name="d1_pin" label={S.dinD1} placeholder={S.dinPinOff} />
    </KsFieldRow>
    <CfgSelect of={reader} name="bit_format" label={S.dinBitFormat} options={formats()} otherwise={26} />
  </ConfigCard>
);
