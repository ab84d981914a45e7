import AsleepIcon from "~icons/material-symbols/bedtime-outline-rounded";
import AwakeIcon from "~icons/material-symbols/bolt-rounded";
import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import ArmedIcon from "~icons/material-symbols/shield-outline-rounded";
import { Ks, KsCard, KsChip, KsSkeletonPage } from "@/config/themes";
import { S } from "@/generated/S";
import { SaveBar } from "@/widgets/form/SaveBar";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { sayWhy } from "@/utils/services/brand/whyNotDone";
import { useVehicleAtAddress } from "../data/useFleet";
import { CommandsCard, SirenCard } from "./CommandCards";
import styles from "./security.module.css";
import { AntiTheftCard, PowerCard } from "./SettingCards";
import { useTrackerConfig } from "./useTrackerConfig";

/** The commands need no settings, so they are there while the tracker is still being read, or can't be. */
export const SecurityPage = () => {
  const { deviceId, deviceName } = useVehicleAtAddress();
  const { section, form, isSaving, save } = useTrackerConfig(deviceId);
  const { data, error, reload } = section;
  const { violet, success, danger } = Ks.palette;

  return (
    <KsPage wide title={S.flSecurityPower} subtitle={deviceName} onRefresh={reload}>
      {error !== undefined && (
        <KsCard>
          <LoadFailed small message={sayWhy(error, () => S.spOffline)} onRetry={reload} />
        </KsCard>
      )}
      {(data !== undefined || error === undefined) && (
        <div className={styles.state}>
          {data && (
            <KsChip
              selected
              check={false}
              icon={data.sleeping ? AsleepIcon : AwakeIcon}
              color={data.sleeping ? violet : success}
            >
              {data.sleeping ? S.spAsleep : S.spAwake}
            </KsChip>
          )}
          {data?.armed && (
            <KsChip selected check={false} icon={ArmedIcon} color={danger}>
              {S.spArmed}
            </KsChip>
          )}
        </div>
      )}
      <div className={styles.columns}>
        <div>
          <SirenCard deviceId={deviceId} name={deviceName} form={form} />
          <CommandsCard deviceId={deviceId} name={deviceName} />
        </div>
        {form ? (
          <div>
            <PowerCard {...form} />
            <AntiTheftCard {...form} />
          </div>
        ) : (
          error === undefined && <KsSkeletonPage kind="list" padding={0} count={3} />
        )}
      </div>
      {form && (
        <SaveBar
          problem={undefined}
          icon={SaveIcon}
          label={S.vsSave}
          busy={isSaving}
          onPressed={() => void save()}
        />
      )}
    </KsPage>
  );
};
