import { useState } from "react";
import { KsNumberField, KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { remindersKey } from "./Reminder";
import { FleetRepository } from "../data/FleetRepository";

interface Props {
  layer: LayerHandle;
  deviceId: string;
  deviceName: string;
}

export const ReminderSheet = ({ layer, deviceId, deviceName }: Props) => {
  const { backend, client } = useServices();
  const [title, setTitle] = useState("");
  const [intervalKm, setIntervalKm] = useState<number>();
  const [intervalDays, setIntervalDays] = useState<number>();
  // On a page opened by its address, the fleet may not be known yet.
  const askName = async () =>
    (await FleetRepository.fetchVehicles(client, undefined, [deviceId]))[0]?.name ?? "";
  return (
    <FormSheet
      layer={layer}
      title={S.fxNewReminder}
      saveLabel={S.evAdd}
      onSave={async () =>
        backend.post("/api/fleet/reminders", {
          deviceId,
          deviceName: deviceName || (await askName()),
          title: title.trim(),
          intervalKm,
          intervalDays,
        })
      }
      failure={() => S.fxAddFailed}
      reloads={[remindersKey(deviceId)]}
      adds={{ title, intervalKm, intervalDays }}
    >
      <KsTextField
        label={S.fxWhat}
        problem={title.trim() ? undefined : S.aeNeedName}
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The sheet was opened to type.
        autoFocus
        autoComplete="off"
        value={title}
        onChange={setTitle}
      />
      <KsNumberField label={S.fxEveryKm} whole min={0} value={intervalKm} onChange={setIntervalKm} />
      <KsNumberField label={S.fxEveryDays} whole min={0} value={intervalDays} onChange={setIntervalDays} />
    </FormSheet>
  );
};
