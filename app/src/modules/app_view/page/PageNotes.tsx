import { useQueryClient } from "@tanstack/react-query";
import LookIcon from "~icons/material-symbols/visibility-outline-rounded";
import PausedIcon from "~icons/material-symbols/pause-circle-outline-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { Ks, KsButton, KsLine, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import type { DesignLoad } from "../design/useAppDesign";
import type { ShownDesign } from "../design/useShownDesign";
import { AppDashDevices } from "../devices/AppDashDevices";
import styles from "./DesignedPage.module.css";

interface Props {
  load: DesignLoad;
  shown: ShownDesign;
  /** True in full screen, where the bar that names the device is hidden. */
  isFull: boolean;
  /** True if there are controls that this user may not use. */
  looksOnly: boolean;
  /** Set while the readings are paused. */
  onResume: (() => void) | undefined;
}

/** Notes about everything that could make people misread the tiles. */
export const PageNotes = ({ load, shown, isFull, looksOnly, onResume }: Props) => {
  const queries = useQueryClient();
  return (
    <div className={styles.notes}>
      <Loaded live load={load} />
      {shown.error !== undefined && (
        <LoadFailed
          small
          title={S.swDevicesFailed}
          error={shown.error}
          onRetry={() => AppDashDevices.forget(queries)}
        />
      )}
      {looksOnly && <KsNote icon={LookIcon} text={S.ctLookOnly} />}
      {isFull && shown.viewedAs && <KsNote icon={DeviceIcon} text={shown.viewedAs.name} />}
      {onResume && (
        <KsLine justify="space-between">
          <KsNote icon={PausedIcon} color={Ks.palette.warning} text={<output>{S.avPausedNote}</output>} />
          <KsButton look="text" onClick={onResume}>
            {S.avResume}
          </KsButton>
        </KsLine>
      )}
    </div>
  );
};
