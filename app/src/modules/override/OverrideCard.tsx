import HandIcon from "~icons/material-symbols/back-hand-outline-rounded";
import CancelIcon from "~icons/material-symbols/block";
import ReleaseIcon from "~icons/material-symbols/settings-backup-restore-rounded";
import { Ks, KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { useNow } from "@/utils/useNow";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { OverrideApi, overridesKey, type Ending, type Override } from "./OverrideApi";
import { countdownLine, overrideTitle } from "./overrideWording";

const Countdown = ({ override }: { override: Override }) => countdownLine(override, useNow("second"));

const useTitle = ({ label, deviceId, method, params }: Override) => {
  const isNeeded = label === undefined && deviceId !== undefined;
  const { data } = useCapabilities(deviceId ?? "", { enabled: isNeeded });
  const capabilities = deviceId === undefined || data === null ? DeviceCapabilities.standard : data;
  return label ?? overrideTitle(method, params, capabilities);
};

export const OverrideCard = ({ override }: { override: Override }) => {
  const { backend } = useServices();
  const title = useTitle(override);
  const end = useAction({
    run: (ending: Ending) => OverrideApi.end(backend, override.id, ending),
    idOf: (ending) => ending,
    oneAtATime: true,
    // An output that stays on is easily taken for one that went back.
    done: (_, ending) => (ending === "cancel" ? S.ovrLeft(override.deviceName ?? S.ovrDevice) : undefined),
    failed: S.ovrActionFailed,
    reloads: [overridesKey],
    busyUntilReloaded: overridesKey,
  });
  const ends = (ending: Ending) => ({
    busy: end.isBusy(ending),
    disabled: end.isBusy() && !end.isBusy(ending),
    onClick: () => void end.run(ending),
  });
  return (
    <ItemCard
      tinted
      icon={HandIcon}
      color={Ks.palette.warning}
      title={title}
      line={<Countdown override={override} />}
      buttons={
        <>
          <KsButton look="text" icon={ReleaseIcon} title={S.ovrReleaseHint} {...ends("release")}>
            {S.ovrRelease}
          </KsButton>
          <KsButton look="text" icon={CancelIcon} title={S.ovrCancelHint} {...ends("cancel")}>
            {S.cancel}
          </KsButton>
        </>
      }
    />
  );
};
