/*
 * Leads people through adding an action to a scene: first a device, then a sheet for kind, channel
 * and state. The sheet closes its layer with an answer, and `askForAction` either returns the
 * action in it or starts again with the device choice. The result carries no `stored` original, so
 * saving builds its command from the chosen fields.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import {
  KsButton,
  KsChoiceChips,
  KsGradientButton,
  KsIconChip,
  KsSheet,
  KsSpinner,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { useChannelCount } from "@/modules/device/useChannelCount";
import { NumberTiles } from "@/widgets/pick/NumberTiles";
import { pickDevice } from "@/widgets/pick/pickDevice";
import type { SceneAction } from "../SceneAction";
import { sceneActionKindLabel } from "../sceneWording";
import { ActionState, type State } from "./ActionState";
import styles from "./AddActionSheet.module.css";

interface Answer {
  action: SceneAction;
  wantsOtherDevice?: boolean;
}

/** Asks for a device, then for its action. The chosen state is kept if people go back for another device. */
export async function askForAction(
  { value, level, seconds }: State = { value: true, level: 50, seconds: 10 },
): Promise<SceneAction | undefined> {
  // Leaving the device choice ends the whole question, also after coming back from the sheet.
  const device = await pickDevice({ title: S.scChooseDevice, emptyTitle: S.scNoDevices });
  if (!device) return undefined;
  const start = { deviceId: device.id, deviceName: device.name, index: 1, value, level, seconds };
  const answer = await openLayer<Answer>((layer) => (
    <AddActionSheet layer={layer} start={{ ...start, kind: "output" }} />
  ));
  // Only value, level and seconds are taken over into the next round; kind and channel start again
  // at output 1, since the next device may have other channels. A sheet closed without an answer
  // gives undefined.
  return answer?.wantsOtherDevice ? askForAction(answer.action) : answer?.action;
}

const kinds = ["output", "dac", "flag", "siren"] as const;

function AddActionSheet({ layer, start }: { layer: LayerHandle<Answer>; start: SceneAction }) {
  const { deviceId, deviceName } = start;
  const [chosen, setChosen] = useState(start);

  const { kind } = chosen;
  // A siren has no channel to choose, but the hook below must run on every render, so it asks
  // about outputs then.
  const counted = kind === "siren" ? "output" : kind;
  const usual = { output: 4, flag: 8, dac: 2 }[counted];
  const { count, isAsking } = useChannelCount({ deviceId, kind: counted, usual, asks: true });
  // The device's answer may arrive after people have chosen a number that it doesn't have.
  const action = chosen.index > count ? { ...chosen, index: 1 } : chosen;
  // Builds on `action`, not `chosen`, so that a corrected channel is stored with the next change.
  // With flag 7 chosen, a switch to an analog output with 2 channels shows channel 1, and moving
  // the level then saves that 1.
  const change = (part: Partial<SceneAction>) => setChosen({ ...action, ...part });

  // Adding needs at least one channel, except for a siren. Going back is possible even with none,
  // so a device without outputs is no dead end.
  return (
    <KsSheet
      {...modalOf(layer)}
      title={S.scConfigure}
      trailing={
        <KsButton look="text" onClick={() => layer.close({ action, wantsOtherDevice: true })}>
          {S.scBack}
        </KsButton>
      }
      actions={
        <KsGradientButton
          label={S.scAddAction}
          icon={AddIcon}
          onPressed={count > 0 || kind === "siren" ? () => layer.close({ action }) : undefined}
        />
      }
    >
      <div className={styles.parts}>
        <div className={styles.device}>
          <KsIconChip icon={DeviceIcon} size={36} />
          <bdi>{deviceName}</bdi>
          {isAsking && <KsSpinner size={18} />}
        </div>
        <div>
          <p className={styles.label}>{S.scDoWhat}</p>
          <KsChoiceChips
            wrap
            label={S.scDoWhat}
            options={kinds.map((one) => ({ value: one, label: sceneActionKindLabel(one) }))}
            value={kind}
            onChange={(other) => change({ kind: other })}
          />
        </div>
        {kind !== "siren" && (
          <NumberTiles
            title={kind === "flag" ? S.scKindFlag : S.scKindOutput}
            count={count}
            value={action.index}
            onChange={(index) => change({ index })}
          />
        )}
        <ActionState action={action} onChange={change} />
      </div>
    </KsSheet>
  );
}
