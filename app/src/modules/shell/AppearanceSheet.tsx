import { useStore } from "zustand";
import { KsRadio, showSheet } from "@/config/themes";
import { S } from "@/generated/S";
import type { ThemeModeService } from "@/utils/services/theme/ThemeModeService";

const Choice = ({ theme }: { theme: ThemeModeService }) => {
  const { mode } = useStore(theme.mode);
  return (
    <KsRadio
      label={S.ksAppearance}
      hideLabel
      value={mode}
      onChange={(chosen) => theme.choose(chosen)}
      options={[
        { value: "light", label: S.aprLight, description: S.aprLightSub },
        { value: "dark", label: S.aprDark, description: S.aprDarkSub },
        { value: "system", label: S.aprSystem, description: S.aprSystemSub },
      ]}
    />
  );
};

/** Shows each choice at once; the sheet stays open to compare them. */
export const showAppearance = (theme: ThemeModeService) =>
  showSheet(() => <Choice theme={theme} />, { title: S.ksAppearance });
