import { useState } from "react";
import { KsButton, KsSelect, KsSheet, modalOf, showSnack, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { parseIntHex } from "../parseIntHex";
import { useSend } from "../useSend";
import { TuyaType, ZbCommand } from "../ZbCommand";
import { displayName, terms } from "../zigbeeWording";
import type { OfDevice } from "./Controls";
import { CodeField, Line, Section, SendButton } from "./parts";

/** Commands typed by hand, for a device that the ready-made controls don't fit. */
export const AdvancedSheet = ({ layer, ...of }: OfDevice & { layer: LayerHandle }) => (
  <KsSheet {...modalOf(layer)} title={S.zbAdvanced} subtitle={displayName(of.device)}>
    <DataPoint {...of} />
    <RawZcl {...of} />
  </KsSheet>
);

const typeOptions = Object.entries(TuyaType).map(([label, value]) => ({ label, value }));

const DataPoint = ({ gateway, device }: OfDevice) => {
  const [id, setId] = useState("");
  const [type, setType] = useState<number>(TuyaType.value);
  const [value, setValue] = useState("");
  const { send, isSending } = useSend(gateway);
  const dpid = parseIntHex(id, -1);
  const command = ZbCommand.tuyaDp(device.id, dpid, type, parseIntHex(value));
  return (
    <Section title={terms.dataPoint}>
      <Line>
        <CodeField label={terms.dataPointId} inputMode="numeric" value={id} onChange={setId} />
        <KsSelect label={S.type} options={typeOptions} value={type} onChange={setType} />
        <CodeField label={S.ptValue} inputMode="numeric" value={value} onChange={setValue} />
      </Line>
      <Line>
        <KsButton
          busy={isSending(command)}
          onClick={() => void (dpid < 0 ? showSnack(S.zbEnterDp) : send(command, { done: S.zbDpSent(dpid) }))}
        >
          {S.zbSendDp}
        </KsButton>
      </Line>
    </Section>
  );
};

const RawZcl = ({ gateway, device }: OfDevice) => {
  const [cluster, setCluster] = useState("0x0006");
  const [ep, setEp] = useState("1");
  const [member, setMember] = useState("0");
  const [data, setData] = useState("");
  const typed = [
    device.id,
    parseIntHex(ep, 1),
    parseIntHex(cluster),
    parseIntHex(member),
    data.trim(),
  ] as const;
  return (
    <Section title={terms.rawZcl}>
      <Line>
        <CodeField label={S.zbClusterHex} value={cluster} onChange={setCluster} />
        <CodeField label={terms.endpoint} inputMode="numeric" value={ep} onChange={setEp} />
        <CodeField label={terms.commandOrAttribute} value={member} onChange={setMember} />
      </Line>
      <CodeField label={S.zbDataHex} value={data} onChange={setData} />
      <Line>
        <SendButton
          gateway={gateway}
          label={S.zbSendCmd}
          command={ZbCommand.zclCmd(...typed)}
          done={S.zbCmdSent}
        />
        <SendButton
          gateway={gateway}
          label={S.zbWriteAttr}
          command={ZbCommand.zclWrite(...typed)}
          done={S.zbWriteSent}
        />
      </Line>
    </Section>
  );
};
