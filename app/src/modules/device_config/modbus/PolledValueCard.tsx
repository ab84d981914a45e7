/*
 * Draws the card for one Modbus value that the device polls. Its number fields take their
 * fallbacks from modbusDefaults, which modbusSettings also applies at saving, so the two agree on
 * what an empty field means. The subtitle tells how the last poll went, from values that came with
 * the row.
 */
import { Ks, KsFieldRow } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgAddress, CfgNumber, CfgSelect } from "../fields/fields";
import { FoldingCard } from "../fields/FoldingCard";
import type { Slot } from "../fields/Settings";
import { cfgDouble, cfgOn } from "../frame/values";
import { modbusDefaults } from "./modbusSettings";
import styles from "./PolledValueCard.module.css";

/**
 * The stored value is the function code itself, so the options name it instead of counting from 0.
 */
const functions = [
  { value: 3, label: "03 Holding" },
  { value: 4, label: "04 Input" },
];
/**
 * Stored by place, from 0, so "U16" is 0 and "Coil (FC01)" is 7. Inserting one in the middle would
 * change the meaning of codes already saved.
 */
const dataTypes = ["U16", "S16", "U32 BE", "S32 BE", "Float BE", "U32 LE", "Float LE", "Coil (FC01)"];

/** The query, the conversion of the answer, and the address of the other device. */
export function PolledValueCard({ row }: { row: Slot }) {
  const { enable, ok, value } = row.values;
  const unnamed = `gm${row.number}`;
  // What the number fields have in common: `number("tcpport")` gives the row, the name and 502 as
  // its fallback. A name without a default doesn't compile.
  const number = (name: keyof typeof modbusDefaults) => ({ of: row, name, otherwise: modbusDefaults[name] });
  // A value of 21.5 reads as 21.500. The card shows this only while the slot is enabled.
  const lastPoll = cfgOn(ok) ? (
    <span style={{ color: Ks.ink(Ks.palette.success) }}>{S.dgmLast(cfgDouble(value).toFixed(3))}</span>
  ) : (
    S.dgmNoResponse
  );
  return (
    <FoldingCard
      of={row}
      badge={`g${row.number}`}
      color={Ks.palette.teal}
      title={unnamed}
      named={11}
      subtitle={cfgOn(enable) && lastPoll}
    >
      <KsFieldRow least={4.5}>
        <CfgNumber {...number("slave")} min={0} label={S.dgmSlave} />
        <CfgNumber {...number("reg")} min={0} label={S.dgmRegister} />
        <CfgNumber {...number("interval_s")} min={0} label={S.dgmEvery} />
      </KsFieldRow>
      <KsFieldRow>
        <CfgSelect of={row} name="fc" label={S.dgmFunction} options={functions} />
        <CfgSelect of={row} name="type" label={S.dgmDataType} options={dataTypes} />
      </KsFieldRow>
      <KsFieldRow>
        <CfgNumber {...number("scale")} label={S.dgmScale} decimal />
        <CfgNumber {...number("offset")} label={S.dgmOffset} decimal />
      </KsFieldRow>
      <div className={styles.host}>
        <KsFieldRow>
          <CfgAddress of={row} name="host" label={S.dgmHost} placeholder="192.168.1.50" maxLength={15} />
          <CfgNumber {...number("tcpport")} min={0} label={S.dinTcpPort} />
        </KsFieldRow>
      </div>
    </FoldingCard>
  );
}
