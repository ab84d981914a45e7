/*
 * Fills a sheet with the choice of a theme and the switch for the home screen. Both show what the
 * stores hold, not a copy of their own, so they follow a change wherever it is made. The services
 * come in as an argument and go on as props, so Choices doesn't look them up in a context.
 */
import { useStore } from "zustand";
import { KsRadio, KsSwitchTile, showSheet } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";

/**
 * A theme is applied only once wallLock.passes has resolved to a true value; until then the radio
 * keeps showing the stored mode. In wall mode the switch stands on without a handler, whatever
 * controlPanelHome says. That stored choice isn't touched, and it counts again when wall mode
 * ends.
 */
const Choices = ({ theme, kiosk }: Pick<Services, "theme" | "kiosk">) => {
  const { mode } = useStore(theme.mode);
  const { wallMode, controlPanelHome } = useStore(kiosk.config);
  return (
    <>
      <KsRadio
        label={S.ksAppearance}
        hideLabel
        value={mode}
        onChange={async (chosen) => (await wallLock.passes(S.ksAppearance)) && theme.choose(chosen)}
        options={[
          { value: "light", label: S.aprLight, description: S.aprLightSub },
          { value: "dark", label: S.aprDark, description: S.aprDarkSub },
          { value: "system", label: S.aprSystem, description: S.aprSystemSub },
        ]}
      />
      <KsSwitchTile
        title={S.aprHomeScreen}
        subtitle={wallMode ? S.aprWallOn : S.aprControlHomeSub}
        contentPadding={0}
        value={wallMode || controlPanelHome}
        onChanged={wallMode ? undefined : (on) => void kiosk.update({ controlPanelHome: on })}
      />
    </>
  );
};

/** Applies each choice at once, and stays open so that people can compare them. */
export const showAppearance = (services: Services) =>
  showSheet(() => <Choices {...services} />, S.ksAppearance);
