import FuelIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import { Ks, KsCard, KsCheckbox, KsFieldRow, KsNumberField, KsSelect, KsTextField } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { toggled } from "@/utils/toggled";
import { Loaded } from "@/widgets/page/Loaded";
import { SectionCard } from "@/widgets/cards/SectionCard";
import { useDrivers } from "../drivers/DriverApi";
import { areas, routes, usePlans } from "../plans/planKinds";
import type { SettingsForm } from "./VehicleSettings";

export const IdentityCard = ({ settings, change }: SettingsForm) => (
  <KsCard gap={12}>
    <KsTextField
      label={S.vsPlate}
      exact
      autoCapitalize="characters"
      autoComplete="off"
      value={settings.plate}
      onChange={(plate) => change({ plate })}
    />
    <KsSelect
      label={S.vsType}
      options={Object.entries({
        car: S.vtCar,
        truck: S.vtTruck,
        van: S.vtVan,
        bus: S.vtBus,
        bike: S.vtBike,
      }).map(([value, label]) => ({ value, label }))}
      value={read.text(settings.type) ?? "car"}
      onChange={(type) => change({ type })}
    />
  </KsCard>
);

export interface Lists {
  lists: ReturnType<typeof usePlanLists>;
}

interface Picking {
  label: string;
  list: Load<readonly { id: string; name: string }[]>;
  value: unknown;
  onChange: (id: string | null) => void;
}

/** Hides the age of a list: names that are minutes old do no harm, and each field would repeat the same note. */
const ageless = <T,>(load: Load<T>): Load<T> => ({ ...load, lastKnown: undefined });

/** Shows a failure in place of the field: without its list it would say "None" for a vehicle that has one. */
const Picker = ({ list, value, ...field }: Picking) => {
  const select = (all: Picking["list"]["data"]) => (
    <KsSelect<string | null>
      {...field}
      disabled={!all}
      placeholder={all ? S.vsNone : S.alLoading}
      options={
        all
          ? [{ value: null, label: S.vsNone }, ...all.map(({ id, name }) => ({ value: id, label: name }))]
          : []
      }
      value={read.asText(value) ?? null}
    />
  );
  return (
    <Loaded small load={ageless(list)} failedTitle={field.label} skeleton={select(undefined)}>
      {select}
    </Loaded>
  );
};

/** Called by the page, so that they load beside the settings: areas that come late push down what people fill in. */
export const usePlanLists = () => [useDrivers(), usePlans(routes), usePlans(areas)] as const;

export const PlanCards = ({ settings, change, lists }: SettingsForm & Lists) => {
  const [allDrivers, allRoutes, allAreas] = lists;
  const { driverId, activeRouteId, geofenceIds } = settings;
  return (
    <>
      <KsCard gap={12}>
        <Picker
          label={S.vsDriver}
          list={allDrivers}
          value={driverId}
          onChange={(id) => change({ driverId: id })}
        />
        <Picker
          label={S.vsRoute}
          list={allRoutes}
          value={activeRouteId}
          onChange={(id) => change({ activeRouteId: id })}
        />
      </KsCard>
      {(Boolean(allAreas.data?.length) || allAreas.error !== undefined) && (
        <SectionCard icon={areas.icon} color={areas.color} title={S.vsAreas}>
          <Loaded small load={ageless(allAreas)}>
            {(all) => (
              <div>
                {all.map(({ id, name }) => (
                  <KsCheckbox
                    key={id}
                    label={name}
                    checked={geofenceIds.includes(id)}
                    onChange={() => change({ geofenceIds: toggled(geofenceIds, id) })}
                  />
                ))}
              </div>
            )}
          </Loaded>
        </SectionCard>
      )}
    </>
  );
};

export const FuelCard = ({ settings, change }: SettingsForm) => (
  <SectionCard icon={FuelIcon} color={Ks.palette.success} title={S.vsFuelCost} hint={S.vsFuelNote}>
    <KsFieldRow least={9}>
      <KsNumberField
        label={S.vsPricePerL}
        min={0}
        value={settings.fuelPricePerL}
        onChange={(fuelPricePerL) => change({ fuelPricePerL })}
      />
      <KsNumberField
        label={S.vsKmPerL}
        min={0}
        value={settings.fuelConsumptionKmPerL}
        onChange={(fuelConsumptionKmPerL) => change({ fuelConsumptionKmPerL })}
      />
    </KsFieldRow>
  </SectionCard>
);
