import AsleepIcon from "~icons/material-symbols/bedtime-outline-rounded";
import AwakeIcon from "~icons/material-symbols/bolt-rounded";
import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import ArmedIcon from "~icons/material-symbols/shield-outline-rounded";
import { Ks, KsCard, KsChip, KsSkeletonPage } from "@/config/themes";
import { S } from "@/generated/S";
import { FormBar } from "@/widgets/form/FormBar";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { useIsOld } from "@/core/data/pageAge";
import { sayWhy } from "@/utils/services/failure/whyNotDone";
import { useVehicleAtAddress } from "../data/useFleet";
import { doubtful } from "../vehicle/vehicleWording";
import { CommandsCard, SirenCard } from "./CommandCards";
import styles from "./security.module.css";
import { AntiTheftCard, PowerCard } from "./SettingCards";
import { useTrackerConfig } from "./useTrackerConfig";

const { violet, success, danger } = Ks.palette;

const whySilent = (error: unknown) => sayWhy(error, () => S.spOffline);

const StateChips = ({ sleeping, armed }: { sleeping: boolean; armed: boolean }) => {
  const isOld = useIsOld();
  return (
    <>
      <KsChip
        selected
        check={false}
        icon={sleeping ? AsleepIcon : AwakeIcon}
        color={isOld ? doubtful : sleeping ? violet : success}
      >
        {sleeping ? S.spAsleep : S.spAwake}
      </KsChip>
      {armed && (
        <KsChip selected check={false} icon={ArmedIcon} color={danger}>
          {S.spArmed}
        </KsChip>
      )}
    </>
  );
};

/** The commands need no settings, so they also show while the tracker is being read or doesn't answer. */
export const SecurityPage = () => {
  const { deviceId, deviceName } = useVehicleAtAddress();
  const { section, state, form, filled } = useTrackerConfig(deviceId);
  const { data, error, reload } = section;

  return (
    <KsPage wide title={S.flSecurityPower} subtitle={deviceName} onRefresh={reload}>
      {error !== undefined && (
        <KsCard>
          <LoadFailed small message={whySilent(error)} onRetry={reload} />
        </KsCard>
      )}
      {(data !== undefined || error === undefined) && (
        <div className={styles.state}>
          <Loaded small load={state} skeleton={null} why={whySilent}>
            {(now) => <StateChips {...now} />}
          </Loaded>
        </div>
      )}
      <div className={styles.columns}>
        <div>
          <SirenCard
            id={deviceId}
            name={deviceName}
            form={form ?? (error === undefined ? undefined : null)}
          />
          <CommandsCard id={deviceId} name={deviceName} />
        </div>
        {form ? (
          <div>
            <PowerCard {...form} />
            <AntiTheftCard {...form} />
          </div>
        ) : (
          error === undefined && <KsSkeletonPage kind="list" count={3} />
        )}
      </div>
      {form && <FormBar form={filled} icon={SaveIcon} label={S.vsSave} />}
    </KsPage>
  );
};
