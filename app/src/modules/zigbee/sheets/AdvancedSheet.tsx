/*
 * Lets a Tuya data point or a raw cluster command be typed in and sent to one device. The sheet
 * owns the input of both sections through useParts and gives each section its values, a way to
 * change them and a callback for a successful send. Comparing what was typed with what was last
 * sent tells whether closing would lose anything. Neither section clears its fields after sending,
 * so a command can be adjusted and sent again.
 */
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
import { sameTyped } from "@/utils/sameJson";
import { useSend } from "../useSend";
import { TuyaType, ZbCommand } from "../ZbCommand";
import { displayName, terms } from "../zigbeeWording";
import type { OfDevice } from "./Controls";
import { CodeField, Line, Section, SendButton } from "./parts";

/** The input of one section of a sheet. */
interface Part<T> {
  readonly typed: T;
  readonly change: (change: Partial<T>) => void;
  /**
   * Call it only after the gateway took the command, since it marks the section's values as sent.
   */
  readonly onSent: () => void;
}

/** Its sections are sent separately. It asks before it closes if typed values haven't been sent. */
const useParts = <T extends object>(layer: LayerHandle, blank: T) => {
  // Both states start from the same `blank`, so an untouched sheet closes without a question.
  const [typed, setTyped] = useState(blank);
  const [sent, setSent] = useState(blank);
  const part = <Name extends keyof T>(name: Name): Part<T[Name]> => ({
    typed: typed[name],
    // Merges into the latest state rather than the rendered one, so changes in quick succession
    // don't undo each other and the other section is left alone.
    change: (change) => setTyped((now) => ({ ...now, [name]: { ...now[name], ...change } })),
    // Records the values of the render this callback came from. DataPoint calls it after waiting
    // for the send, so anything typed in the meantime still counts as unsent.
    onSent: () => setSent((before) => ({ ...before, [name]: typed[name] })),
  });
  return { modal: modalOf(layer, { unsaved: !sameTyped(sent, typed) }), part };
};

/** Commands typed by hand, for a device that the ready-made controls don't fit. */
export const AdvancedSheet = ({ layer, ...of }: OfDevice & { layer: LayerHandle }) => {
  // The keys here are the names that `part` takes. Both constants are declared further down, which
  // works because the component runs only after the whole module has been evaluated.
  const { modal, part } = useParts(layer, { dataPoint, zcl });
  return (
    <KsSheet {...modal} title={S.zbAdvanced} subtitle={displayName(of.device)}>
      <DataPoint {...of} {...part("dataPoint")} />
      <RawZcl {...of} {...part("zcl")} />
    </KsSheet>
  );
};

/**
 * The casts widen the types: without them `id` and `value` could only be undefined, and `type`
 * only 2.
 */
const dataPoint = {
  id: undefined as number | undefined,
  type: TuyaType.value as number,
  value: undefined as number | undefined,
};
const zcl = { cluster: 0x0006, ep: 1, member: 0, data: "" };

const typeOptions = Object.entries(TuyaType).map(([label, value]) => ({ label, value }));

const DataPoint = ({ gateway, device, typed, change, onSent }: OfDevice & Part<typeof dataPoint>) => {
  const { id, type, value } = typed;
  const { send, isSending } = useSend(gateway);
  // Built on every render, even before an id is typed, because isSending needs a command to look
  // for. An empty value is sent as 0, as the placeholder shows. For the type "value", 300 becomes
  // "0000012c".
  const command = ZbCommand.tuyaDp(device.id, id ?? 0, type, value ?? 0);
  const submit = async (section: ParentNode) => {
    if (!fieldsAreValid(section)) return;
    // Without this check an empty id would go out as data point 0.
    if (id === undefined) showSnack(S.zbEnterDp);
    else if (await send(command, { done: S.zbDpSent(id) })) onSent();
  };
  return (
    <Section title={terms.dataPoint}>
      <Line>
        <KsNumberField whole min={0} label={terms.dataPointId} value={id} onChange={(id) => change({ id })} />
        <KsSelect label={S.type} options={typeOptions} value={type} onChange={(type) => change({ type })} />
        <KsNumberField
          whole
          label={S.ptValue}
          placeholder="0"
          value={value}
          onChange={(value) => change({ value })}
        />
      </Line>
      <Line>
        <KsButton
          busy={isSending(command)}
          onClick={({ currentTarget }) => void submit(currentTarget.closest("section")!)}
        >
          {S.zbSendDp}
        </KsButton>
      </Line>
    </Section>
  );
};

const RawZcl = ({ gateway, device, typed, change, onSent }: OfDevice & Part<typeof zcl>) => {
  const { cluster, ep, member, data } = typed;
  // Both buttons use the same values: `member` is a command number for zclCmd and an attribute
  // number for zclWrite. A successful send by either marks the whole section as sent.
  const params = [device.id, ep, cluster, member, data.trim()] as const;
  return (
    <Section title={terms.rawZcl}>
      <Line>
        <CodeField hex label={S.zbClusterHex} value={cluster} onChange={(cluster) => change({ cluster })} />
        <CodeField label={terms.endpoint} value={ep} onChange={(ep) => change({ ep })} />
        <CodeField
          label={terms.commandOrAttribute}
          value={member}
          onChange={(member) => change({ member })}
        />
      </Line>
      <KsTextField
        autoComplete="off"
        exact
        label={S.zbDataHex}
        value={data}
        onChange={(data) => change({ data })}
      />
      <Line>
        <SendButton
          {...{ gateway, onSent }}
          label={S.zbSendCmd}
          command={ZbCommand.zclCmd(...params)}
          done={S.zbCmdSent}
        />
        <SendButton
          {...{ gateway, onSent }}
          label={S.zbWriteAttr}
          command={ZbCommand.zclWrite(...params)}
          done={S.zbWriteSent}
        />
      </Line>
    </Section>
  );
};
