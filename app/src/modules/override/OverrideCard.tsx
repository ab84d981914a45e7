import HandIcon from "~icons/material-symbols/back-hand-outline-rounded";
import CancelIcon from "~icons/material-symbols/block";
import ReleaseIcon from "~icons/material-symbols/settings-backup-restore-rounded";
import { Ks, KsButton } from "@/config/themes";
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
  const title = useTitle(override);
  const name = override.deviceName ?? S.ovrDevice;
  const end = useAction({
    command: (ending: Ending) => ({ to: `override ${override.id}`, stops: ending === "release", name }),
    // It may switch the device. What people set there meanwhile comes after it.
    run: (ending, { backend, commands }) =>
      commands.follow(override.deviceId ?? "", OverrideApi.end(backend, override.id, ending)),
    idOf: (ending) => ending,
    oneAtATime: true,
    // An output that stays on is easily taken for one that went back, and the other way round.
    done: (isLeft, ending) =>
      isLeft ? S.ovrLeft(name) : ending === "cancel" ? S.ovrActionFailed : undefined,
    failed: S.ovrActionFailed,
    busyUntilReloaded: overridesKey,
  });
  const ends = (ending: Ending) => ({
    busy: end.isBusy(ending),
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
          <KsButton
            look="text"
            icon={CancelIcon}
            title={S.ovrCancelHint}
            disabled={end.isBusy("release")}
            {...ends("cancel")}
          >
            {S.cancel}
          </KsButton>
        </>
      }
    />
  );
};
