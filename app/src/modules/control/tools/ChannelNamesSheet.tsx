import { useState } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { KsSwitchTile, KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { deviceKey } from "@/modules/device/deviceQueries";
import { asksFirst, channelNameFor, type ChannelName } from "@/utils/services/brand/channelNames";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { channelsUpTo, type Counts } from "../board/BoardApi";
import { namesKey } from "../useControlPage";
import styles from "./tools.module.css";

interface Props {
  layer: LayerHandle;
  deviceId: string;
  counts: Counts;
  /** As they were loaded: what is saved takes their place. */
  names: readonly ChannelName[];
}

const fieldsOf = ({ output, input }: Counts) => [
  ...channelsUpTo(output).map((n) => ({ key: `do${n}`, label: S.ctOutputN(n), isOutput: true })),
  ...channelsUpTo(input).map((n) => ({ key: `di${n}`, label: S.ctInputN(n), isOutput: false })),
];

const byKey = (names: readonly ChannelName[]): Readonly<Record<string, ChannelName>> =>
  Object.fromEntries(names.map((name) => [name.key, name]));

export const ChannelNamesSheet = ({ layer, deviceId, counts, names }: Props) => {
  const { channelNames } = useServices();
  const fields = fieldsOf(counts);
  const [edits, setEdits] = useState<Readonly<Record<string, ChannelName>>>({});
  const entryOf = (key: string) =>
    edits[key] ?? { key, name: channelNameFor(key, names, undefined, ""), confirm: asksFirst(key, names) };
  const edit = (key: string, change: Partial<ChannelName>) =>
    setEdits({ ...edits, [key]: { ...entryOf(key), ...change } });
  // The website names more than this sheet shows.
  const save = () =>
    saveOver({
      before: byKey(names),
      edited: { ...byKey(names), ...edits },
      read: async () => byKey(await channelNames.refresh(deviceId)),
      write: (merged) => channelNames.save(deviceId, Object.values(merged)),
    });

  return (
    <FormSheet
      layer={layer}
      title={S.chNameThem}
      subtitle={S.chNameThemBody}
      saveLabel={S.dvSave}
      saveIcon={CheckIcon}
      onSave={save}
      failure={S.notSavedTryAgain}
      done={S.chSaved}
      reloads={[namesKey(deviceId), deviceKey(deviceId, "channel names")]}
    >
      {fields.map(({ key, label, isOutput }) => (
        <div key={key} className={styles.channel}>
          <KsTextField
            label={label}
            placeholder={isOutput ? S.dcNameOutputEg : S.dcNameInputEg}
            maxLength={60}
            value={entryOf(key).name}
            onChange={(name) => edit(key, { name })}
          />
          {isOutput && (
            <KsSwitchTile
              dense
              contentPadding={4}
              title={S.chAskFirst}
              value={entryOf(key).confirm}
              onChanged={(confirm) => edit(key, { confirm })}
            />
          )}
        </div>
      ))}
    </FormSheet>
  );
};
