/*
 * Edits the names of a device's outputs and inputs and, for outputs, whether to ask before
 * switching. The form's draft is a record of entries by channel key: the fields read it through
 * entryOf and change it through edit. Saving reads the stored names again, and the merged record
 * goes back to the store as a list.
 */
import CheckIcon from "~icons/material-symbols/check-rounded";
import { KsSwitchTile, KsTextField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { deviceKey } from "@/modules/device/deviceQueries";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { asksFirst, channelNameFor, type ChannelName } from "@/utils/services/brand/channelNames";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { channelsUpTo, type Counts } from "../board/BoardApi";
import { namesKey } from "../useControlPage";
import styles from "./tools.module.css";

interface Props {
  layer: LayerHandle;
  device: Pick<DeviceLite, "id" | "name">;
  counts: Counts;
  /** The names as the page has loaded them so far. */
  names: readonly ChannelName[] | undefined;
}

/**
 * Each key joins "do" or "di" to the channel's number, so output 2 is do2 and input 2 is di2. The
 * prefix keeps the two apart in one record.
 */
const fieldsOf = ({ output, input }: Counts) => [
  ...channelsUpTo(output).map((n) => ({ key: `do${n}`, label: S.ctOutputN(n), isOutput: true })),
  ...channelsUpTo(input).map((n) => ({ key: `di${n}`, label: S.ctInputN(n), isOutput: false })),
];

/**
 * As a record, the names can be merged and changed channel by channel. If two entries share a key,
 * the later one wins.
 */
const byKey = (names: readonly ChannelName[]): Readonly<Record<string, ChannelName>> =>
  Object.fromEntries(names.map((name) => [name.key, name]));

export const ChannelNamesSheet = ({ layer, device, counts, names }: Props) => {
  const { id } = device;
  const fields = fieldsOf(counts);
  // The website names more than this sheet shows.
  const form = useForm({
    about: ["channel names", id],
    known: names && byKey(names),
    ...saveOver({
      read: async ({ channelNames }) => byKey(await channelNames.refresh(id)),
      // Everything in the merged record is saved, not only the channels that have a field here.
      // The keys can be dropped because each entry carries its own.
      write: (merged, { channelNames }) => channelNames.save(id, Object.values(merged)),
    }),
    done: S.chSaved,
    failed: S.notSavedTryAgain,
    reloads: [namesKey(id), deviceKey(id, "channel names")],
  });
  // Empty while there is no draft yet, so entryOf needs no check of its own.
  const typed = Object.values(form.draft ?? {});
  // Makes a complete entry even for a channel that isn't in the draft yet, so a first edit has a
  // key, a name and a confirm to build on.
  const entryOf = (key: string) => ({
    key,
    name: channelNameFor(key, typed, undefined, ""),
    confirm: asksFirst(key, typed),
  });
  // The change is spread last and so wins over the present entry. Renaming do2 keeps its confirm
  // setting, and flipping the switch keeps its name.
  const edit = (key: string, change: Partial<ChannelName>) =>
    form.change({ [key]: { ...entryOf(key), ...change } });

  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.chNameThem}
      subtitle={device.name}
      saveLabel={S.dvSave}
      icon={CheckIcon}
    >
      <Loaded small load={form.load} failedTitle={S.ctNamesNotLoaded}>
        {() =>
          fields.map(({ key, label, isOutput }) => (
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
          ))
        }
      </Loaded>
    </FormSheet>
  );
};
