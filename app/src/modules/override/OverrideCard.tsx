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
import { thing } from "@/utils/services/device/thing";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { OverrideApi, overridesKey, type Ending, type Override } from "./OverrideApi";
import { countdownLine, outputOf, overrideTitle } from "./overrideWording";

const Countdown = ({ override }: { override: Override }) => countdownLine(override, useNow("second"));

/** Needed for the title, and on a wall display, where the name of an output decides whether it asks for the PIN. */
const useCapabilitiesOf = ({ deviceId, label }: Override) => {
  const { kiosk } = useServices();
  const isNeeded = label === undefined || !kiosk.isSurelyNoWall();
  const { data } = useCapabilities(deviceId ?? "", { enabled: isNeeded && deviceId !== undefined });
  return deviceId === undefined || data === null ? DeviceCapabilities.standard : data;
};

export const OverrideCard = ({ override }: { override: Override }) => {
  const { channelNames } = useServices();
  const capabilities = useCapabilitiesOf(override);
  const title = override.label ?? overrideTitle(override.method, override.params, capabilities);
  const name = override.deviceName ?? S.ovrDevice;
  const output = `${override.deviceId} do${outputOf(override, capabilities)}`;
  const end = useAction({
    command: (ending: Ending) => ({
      to: thing("override", override.id),
      stops: ending === "release",
      name,
      // Either ending may leave a door open.
      does: { ...override, name: channelNames.nameOf(output) },
    }),
    // It may switch the device. What people turn off meanwhile is turned off again after it.
    run: (ending, { backend, commands }) =>
      commands.follow(thing(override.deviceId ?? ""), OverrideApi.end(backend, override.id, ending)),
    idOf: (ending) => ending,
    oneAtATime: true,
    // Says which one happened: an output that stays on is easily taken for one that was reverted, and the other way
    // round.
    done: (isLeft, ending) =>
      isLeft || !override.hasRevert ? S.ovrLeft(name) : ending === "cancel" ? S.ovrActionFailed : undefined,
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
