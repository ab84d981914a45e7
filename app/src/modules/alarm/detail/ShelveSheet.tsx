import { useState } from "react";
import {
  Ks,
  KsButton,
  KsFormProblem,
  KsSheet,
  KsTextField,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useSave } from "@/widgets/form/useSave";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import { alarmWhy } from "../alarmWording";
import styles from "./ShelveSheet.module.css";

const lengths = [
  { minutes: 15, label: () => S.al15m },
  { minutes: 60, label: () => S.al1h },
  { minutes: 4 * 60, label: () => S.al4h },
  { minutes: 24 * 60, label: () => S.al1d },
  { minutes: 7 * 24 * 60, label: () => S.al1w },
];

export const showShelveSheet = (alarmId: string) =>
  openLayer((layer) => <ShelveSheet layer={layer} alarmId={alarmId} />);

/** It has no button of its own to save with: a tap on a length shelves. */
const ShelveSheet = ({ layer, alarmId }: { layer: LayerHandle; alarmId: string }) => {
  const { backend } = useServices();
  const { saving, problem, save } = useSave(layer, (error) => alarmWhy(error, S.alNotDone), {
    done: S.alShelvedDone,
    reloads: [alarmKeys.all],
  });
  const [reason, setReason] = useState("");
  const [tapped, setTapped] = useState<number>();

  const shelve = (minutes: number) =>
    save(() => {
      setTapped(minutes);
      return AlarmApi.shelve(backend, alarmId, minutes, reason);
    });

  return (
    <KsSheet
      {...modalOf(layer, { busy: saving, unsaved: reason.trim() !== "" })}
      title={S.alShelveTitle}
      subtitle={S.alShelveBody}
    >
      <div className={styles.form} inert={saving}>
        <KsTextField
          label={S.alWhy}
          placeholder={S.alWhyHint}
          maxLength={300}
          value={reason}
          onChange={setReason}
        />
        <div className={styles.lengths}>
          {lengths.map(({ minutes, label }) => (
            <KsButton
              key={minutes}
              look="tinted"
              color={Ks.palette.teal}
              busy={saving && tapped === minutes}
              onClick={() => void shelve(minutes)}
            >
              {label()}
            </KsButton>
          ))}
        </div>
        <KsFormProblem text={problem} />
      </div>
    </KsSheet>
  );
};
