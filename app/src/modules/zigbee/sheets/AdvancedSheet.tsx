import { useState } from "react";
import {
  fieldsAreValid,
  KsButton,
  KsNumberField,
  KsSelect,
  KsSheet,
  KsTextField,
  modalOf,
  showSnack,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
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
  const [id, setId] = useState<number>();
  const [type, setType] = useState<number>(TuyaType.value);
  const [value, setValue] = useState<number>();
  const { send, isSending } = useSend(gateway);
  const command = ZbCommand.tuyaDp(device.id, id ?? 0, type, value ?? 0);
  const submit = (section: ParentNode) => {
    if (!fieldsAreValid(section)) return;
    if (id === undefined) showSnack(S.zbEnterDp);
    else void send(command, { done: S.zbDpSent(id) });
  };
  return (
    <Section title={terms.dataPoint}>
      <Line>
        <KsNumberField whole min={0} label={terms.dataPointId} value={id} onChange={setId} />
        <KsSelect label={S.type} options={typeOptions} value={type} onChange={setType} />
        <KsNumberField whole label={S.ptValue} placeholder="0" value={value} onChange={setValue} />
      </Line>
      <Line>
        <KsButton
          busy={isSending(command)}
          onClick={({ currentTarget }) => submit(currentTarget.closest("section")!)}
        >
          {S.zbSendDp}
        </KsButton>
      </Line>
    </Section>
  );
};

const RawZcl = ({ gateway, device }: OfDevice) => {
  const [cluster, setCluster] = useState(0x0006);
  const [ep, setEp] = useState(1);
  const [member, setMember] = useState(0);
  const [data, setData] = useState("");
  const typed = [device.id, ep, cluster, member, data.trim()] as const;
  return (
    <Section title={terms.rawZcl}>
      <Line>
        <CodeField hex label={S.zbClusterHex} value={cluster} onChange={setCluster} />
        <CodeField label={terms.endpoint} value={ep} onChange={setEp} />
        <CodeField label={terms.commandOrAttribute} value={member} onChange={setMember} />
      </Line>
      <KsTextField
        dir="ltr"
        autoComplete="off"
        autoCapitalize="none"
        spellCheck={false}
        label={S.zbDataHex}
        value={data}
        onChange={setData}
      />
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
