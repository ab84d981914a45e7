import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import { S } from "@/generated/S";
import { FormBar } from "@/widgets/form/FormBar";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { fleetKeys } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import layout from "../security/security.module.css";
import { AlertCards } from "./AlertCards";
import { FuelCard, IdentityCard, PlanCards, usePlanLists, type Lists } from "./VehicleCards";
import { fetchSettings, readSettings, saveSettings, type SettingsForm } from "./VehicleSettings";

export const VehicleSettingsPage = () => {
  const { deviceId, deviceName } = useVehicleAtAddress();
  const form = useForm({
    about: fleetKeys.of(deviceId, "settings"),
    blank: readSettings({}),
    ...saveOver({
      read: ({ backend }) => fetchSettings(backend, deviceId),
      write: (settings, { backend }) => saveSettings(backend, deviceId, settings),
    }),
    done: S.hmSaved,
    leaving: "drops",
    failed: () => S.vsSaveFailed,
    reloads: [fleetKeys.meta],
  });
  const lists = usePlanLists();
  return (
    <KsPage wide title={S.vsTitle} subtitle={deviceName}>
      <Loaded load={form.load} skeleton="form">
        {(settings) => (
          <>
            <Cards settings={settings} change={form.change} lists={lists} />
            <FormBar form={form} icon={SaveIcon} label={S.vsSave} />
          </>
        )}
      </Loaded>
    </KsPage>
  );
};

const Cards = ({ lists, ...form }: SettingsForm & Lists) => (
  <div className={layout.columns}>
    <div>
      <IdentityCard {...form} />
      <PlanCards {...form} lists={lists} />
      <FuelCard {...form} />
    </div>
    <div>
      <AlertCards {...form} />
    </div>
  </div>
);
