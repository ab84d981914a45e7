/*
 * Shows the gradient header in three forms: with a trailing button, with a way back, and with a
 * gradient and glow taken from the palette.
 */
import BellIcon from "~icons/material-symbols/notifications-rounded";
import { Ks, KsGradientHeader, KsIconButton } from "@/config/themes";

export const title = "Headers";

/**
 * Stands in for a real way back, so that the header can be drawn with its handler.
 */
const nothing = () => undefined;

export default function Headers() {
  return (
    <>
      <KsGradientHeader
        title="Good morning"
        subtitle="All 12 devices are online"
        trailing={<KsIconButton icon={BellIcon} label="Alerts" />}
      />
      <KsGradientHeader title="Greenhouse" subtitle="North field" onBack={nothing} />
      <KsGradientHeader
        title="Irrigation"
        gradient={Ks.accentGradient(Ks.deep(Ks.palette.teal))}
        glow={Ks.palette.teal}
      />
    </>
  );
}
