import { useState } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import {
  KsButton,
  ksConfirm,
  KsFieldRow,
  KsNote,
  KsNumberField,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { FormSheet } from "@/widgets/form/FormSheet";
import { waterKeys } from "../waterKeys";
import { PumpFields } from "./PumpFields";
import { pumpOf, type Sensor } from "./Sensor";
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

const whyNotSaved = (error: unknown) =>
  error instanceof NotMirrored ? S.wtMirrorFailed : whyNotDone(error, S.wtSaveFailed);

function SensorEditorSheet({ layer, sensor, isNew, knownDevices }: Editing & { layer: LayerHandle }) {
  const services = useServices();
  // Whoever links a pump has the server switch it.
  const mayControl = whoMayControl(useViewer());
  const isTank = sensor.kind === "tank";
  const [first] = useState<Sensor>(
    isTank ? { ...sensor, autoOn: sensor.autoOn ?? 0, autoOff: sensor.autoOff ?? 90 } : sensor,
  );
  const [draft, setDraft] = useState(first);
  const label = draft.label.trim();
  const hasAuto = isTank && pumpOf(draft) !== undefined;

  const remove = useAction({
    confirm: () =>
      ksConfirm({
        title: S.wtRemoveTitle,
        message: S.wtRemoveBody(label || sensor.label || S.wtThisSensor),
        confirmLabel: S.wtRemove,
        danger: true,
      }),
    run: () => deleteSensor(services, sensor).then(() => layer.close()),
    done: S.wtRemoved,
    failed: () => S.wtRemoveFailed,
    reloads: [waterKeys.site, waterKeys.bill],
  });

  const field = (name: Figure, caption: string, rule?: { whole: boolean; disabled: boolean }) => (
    <KsNumberField
      {...rule}
      needed
      min={0}
      // Beyond that no tank can be full, and its pump would never stop.
      max={/Pct|auto/.test(name) ? 100 : undefined}
      label={caption}
      value={draft.kind === "tank" ? (draft[name] ?? undefined) : undefined}
      onChange={(value) => value !== undefined && setDraft({ ...draft, [name]: value })}
    />
  );
  const unit = sensor.unit === 1 ? "cm" : "mm";
  const titles = isNew
    ? { tank: S.wtSetUpTank, flow: S.wtSetUpFlow }
    : { tank: S.wtEditTank, flow: S.wtEditFlow };

  return (
    <FormSheet
      layer={layer}
      title={titles[sensor.kind]}
      closes
      canSave={!remove.isBusy()}
      onSave={() => saveSensor(services, first, { ...draft, label })}
      failure={whyNotSaved}
      reloads={[waterKeys.site, waterKeys.bill]}
    >
      <KsTextField
        label={S.wtName}
        problem={label ? undefined : S.dvwNameRequired}
        value={draft.label}
        onChange={(typed) => setDraft({ ...draft, label: typed })}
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
      <PumpFields sensor={draft} knownDevices={knownDevices} disabled={!mayControl} onChange={setDraft} />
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
