import { useState } from "react";
import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import { fieldsAreValid } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { SaveBar } from "@/widgets/form/SaveBar";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { fleetKeys } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import layout from "../security/security.module.css";
import { AlertCards } from "./AlertCards";
import { FuelCard, IdentityCard, PlanCards } from "./VehicleCards";
import { fetchSettings, saveSettings, type SettingsForm, type VehicleSettings } from "./VehicleSettings";

export const VehicleSettingsPage = () => {
  const { backend } = useServices();
  const { deviceId, deviceName } = useVehicleAtAddress();
  const stored = useLoad({
    key: fleetKeys.of(deviceId, "settings"),
    load: () => fetchSettings(backend, deviceId),
    forget: true,
  });
  return (
    <KsPage wide title={S.vsTitle} subtitle={deviceName}>
      <Loaded load={stored} skeleton="form">
        {(settings) => <Form key={deviceId} deviceId={deviceId} stored={settings} />}
      </Loaded>
    </KsPage>
  );
};

const Form = ({ deviceId, stored }: { deviceId: string; stored: VehicleSettings }) => {
  const { backend } = useServices();
  const [settings, setSettings] = useState(stored);
  const form: SettingsForm = {
    settings,
    change: (changes) => setSettings((old) => ({ ...old, ...changes })),
  };
  const save = useAction({
    run: () => saveSettings(backend, deviceId, settings),
    done: S.hmSaved,
    failed: () => S.vsSaveFailed,
    reloads: [fleetKeys.meta],
  });
  return (
    <>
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
      <SaveBar
        problem={undefined}
        icon={SaveIcon}
        label={S.vsSave}
        busy={save.isBusy()}
        onPressed={() => void (fieldsAreValid() && save.run())}
      />
    </>
  );
};
