import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import { fieldsAreValid } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { SaveBar } from "@/widgets/form/SaveBar";
import { useStoredForm } from "@/widgets/form/useStoredForm";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { fleetKeys } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import layout from "../security/security.module.css";
import { AlertCards } from "./AlertCards";
import { FuelCard, IdentityCard, PlanCards } from "./VehicleCards";
import { fetchSettings, readSettings, saveSettings, type SettingsForm } from "./VehicleSettings";

export const VehicleSettingsPage = () => {
  const { backend } = useServices();
  const { deviceId, deviceName } = useVehicleAtAddress();
  const { load, change, isSaving, save } = useStoredForm({
    key: fleetKeys.of(deviceId, "settings"),
    read: () => fetchSettings(backend, deviceId),
    unset: readSettings({}),
    write: (settings) => saveSettings(backend, deviceId, settings),
    done: S.hmSaved,
    failed: () => S.vsSaveFailed,
    reloads: [fleetKeys.meta],
  });
  return (
    <KsPage wide title={S.vsTitle} subtitle={deviceName}>
      <Loaded load={load} skeleton="form">
        {(settings) => (
          <>
            <Cards settings={settings} change={(changes) => change((now) => ({ ...now, ...changes }))} />
            <SaveBar
              problem={undefined}
              icon={SaveIcon}
              label={S.vsSave}
              busy={isSaving}
              onPressed={() => void (fieldsAreValid() && save())}
            />
          </>
        )}
      </Loaded>
    </KsPage>
  );
};

const Cards = (form: SettingsForm) => (
  <div className={layout.columns}>
    <div>
      <IdentityCard {...form} />
      <PlanCards {...form} />
      <FuelCard {...form} />
    </div>
    <div>
      <AlertCards {...form} />
    </div>
  </div>
);
