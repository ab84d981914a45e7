/*
 * Edits one sensor, new or stored, in a sheet, and saves or removes it. The form holds the draft;
 * `saveSensor` and `deleteSensor` write it and answer with the stored sensors of that kind, which
 * `follow` puts into the query cache. `follow` also compares them with the automatic pump that the
 * sensor had when the sheet opened, to decide whether that pump must be switched off.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import {
  KsButton,
  ksConfirmLoss,
  KsFieldRow,
  KsNote,
  KsNumberField,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { saidLast } from "@/utils/known";
import { sameJson } from "@/utils/sameJson";
import { isGone } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { FormSheet } from "@/widgets/form/FormSheet";
import { agreeToNew } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { usePump } from "../live/PumpSwitch";
import { waterKeys } from "../waterKeys";
import { PumpFields } from "./PumpFields";
import { automaticPumpOf, hkey, pumpOf, type Sensor } from "./Sensor";
import { deleteSensor, NotMirrored, saveSensor } from "./SensorApi";

interface Editing {
  sensor: Sensor;
  /** Found by the scan, and not saved yet. */
  isNew?: boolean;
  /** The devices that may switch its pump. */
  knownDevices: readonly string[];
}

export const openEditor = (editing: Editing) =>
  void openLayer((layer) => <SensorEditorSheet layer={layer} {...editing} />);

type Figure = "capacityL" | "emptyDist" | "fullDist" | "lowPct" | "highPct" | "autoOn" | "autoOff";

/**
 * `NotMirrored` means that the user settings were written and only the backend's copy failed, so
 * it gets a text of its own.
 */
const whyNotSaved = (error: unknown) =>
  error instanceof NotMirrored ? S.wtMirrorFailed : whyNotDone(error, S.wtSaveFailed);

function SensorEditorSheet({ layer, sensor, isNew, knownDevices }: Editing & { layer: LayerHandle }) {
  // Linking a pump makes the server switch it, so it needs the right to control.
  const mayControl = whoMayControl(useViewer());
  const isTank = sensor.kind === "tank";
  // Taken from the sensor as it was opened and not from the draft: this is the pump that the
  // server may be running now.
  const automatic = automaticPumpOf(sensor);
  const { known: running, change } = usePump(
    automatic ?? { deviceId: sensor.deviceId, output: 1 },
    sensor.label,
  );
  const queries = useQueryClient();
  /**
   * Shows at once what is stored. Stops a running pump that the server no longer controls, and so would never stop.
   * Another sensor may control it now.
   */
  const follow = (sensors: readonly Sensor[]) => {
    queries.setQueryData<readonly Sensor[]>(waterKeys.sensors, (now = []) => {
      // The answer covers one kind only, so the other kind is kept from the cache. Tanks go first,
      // as in `fetchSensors`.
      const others = now.filter(({ kind }) => kind !== sensor.kind);
      return isTank ? [...sensors, ...others] : [...others, ...sensors];
    });
    // Compared by content, as `automaticPumpOf` builds a new object at each call.
    const isUsed = sensors.some((one) => sameJson(automatic, automaticPumpOf(one)));
    if (automatic && saidLast(running) && !isUsed) change?.(false);
  };
  // Kept in state only to have the same array at every render. It is changed in place, and nothing
  // is drawn from it.
  const [sent] = useState<Sensor[]>([]);
  const form = useForm<Sensor, void>({
    about: ["water sensor", hkey(sensor)],
    blank: sensor,
    async save(draft, services, { before }) {
      const edited = { ...draft, label: draft.label.trim() };
      // Added before the request goes out, so that a save whose answer got lost still counts as an
      // earlier version at the next try.
      sent.push(edited);
      const store = (asNew = isNew) => saveSensor(services, [before, ...sent], edited, asNew);
      const stored = store().catch(async (error: unknown) => {
        // Only a sensor that was removed meanwhile leads to the question; other errors go on to
        // `failed`. If `agreeToNew` rejects, the second `store` isn't run.
        if (!isGone(error)) throw error;
        await agreeToNew();
        // With `asNew` true, `saveSensor` accepts that the key is missing and creates the entry
        // again.
        return store(true);
      });
      follow(await stored);
    },
    failed: whyNotSaved,
    reloads: [waterKeys.site, waterKeys.bill],
  });
  const { draft } = form;
  const label = draft.label.trim();
  // The two levels appear only once both a device and an output are chosen. Picking another device
  // clears the output and so hides them again.
  const hasAuto = isTank && pumpOf(draft) !== undefined;
  // Equal levels are refused too: on at 90 and off at 90 is a problem. An `autoOn` of 0 means no
  // automatic control, so it passes whatever `autoOff` is.
  const isTooLow = draft.kind === "tank" && draft.autoOn >= 1 && draft.autoOn >= draft.autoOff;

  const remove = useAction({
    confirm: () =>
      ksConfirmLoss(S.wtRemoveTitle, S.wtRemoveBody(label || sensor.label || S.wtThisSensor), S.wtRemove),
    async run(_, services) {
      // If the deletion fails, neither this nor the closing happens, and the sheet stays open.
      follow(await deleteSensor(services, sensor));
      layer.close();
    },
    done: S.wtRemoved,
    failed: () => S.wtRemoveFailed,
    reloads: [waterKeys.site, waterKeys.bill],
  });

  // Builds one number field of a tank. An emptied field reports undefined, which isn't passed on,
  // so the draft keeps its last number. The pattern for the maximum matches the two alert levels
  // and the two pump levels, but not the capacity or the distances.
  const field = (name: Figure, caption: string, rule?: { whole: boolean; disabled: boolean }) => (
    <KsNumberField
      {...rule}
      needed
      min={0}
      // No tank can be more than full, so its pump would never stop.
      max={/Pct|auto/.test(name) ? 100 : undefined}
      label={caption}
      problem={name === "autoOn" && isTooLow ? S.wtAutoMixed : undefined}
      value={draft.kind === "tank" ? draft[name] : undefined}
      onChange={(value) => value !== undefined && form.change({ [name]: value })}
    />
  );
  const unit = sensor.unit === 1 ? "cm" : "mm";
  const titles = isNew
    ? { tank: S.wtSetUpTank, flow: S.wtSetUpFlow }
    : { tank: S.wtEditTank, flow: S.wtEditFlow };

  return (
    <FormSheet layer={layer} form={form} title={titles[sensor.kind]} closes canSave={!remove.isBusy()}>
      <KsTextField
        label={S.wtName}
        problem={label ? undefined : S.dvwNameRequired}
        value={draft.label}
        onChange={(label) => form.change({ label })}
      />
      {isTank && (
        <>
          {field("capacityL", S.wtCapacityL)}
          <KsFieldRow least={13}>
            {field("emptyDist", S.wtEmptyDist(unit))}
            {field("fullDist", S.wtFullDist(unit))}
          </KsFieldRow>
          <KsFieldRow>
            {field("lowPct", S.wtLowAlert)}
            {field("highPct", S.wtHighAlert)}
          </KsFieldRow>
        </>
      )}
      <PumpFields sensor={draft} knownDevices={knownDevices} disabled={!mayControl} onChange={form.change} />
      {hasAuto && (
        <>
          <KsFieldRow least={10}>
            {field("autoOn", S.wtAutoOn, { whole: true, disabled: !mayControl })}
            {field("autoOff", S.wtAutoOff, { whole: true, disabled: !mayControl })}
          </KsFieldRow>
          <KsNote text={S.wtAutoNote} />
        </>
      )}
      {!isNew && (
        <KsButton
          look="outlined"
          danger
          icon={DeleteIcon}
          busy={remove.isBusy()}
          onClick={() => void remove.run()}
        >
          {S.wtRemoveSensor}
        </KsButton>
      )}
    </FormSheet>
  );
}
