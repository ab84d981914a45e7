import FarmIcon from "~icons/material-symbols/agriculture-outline-rounded";
import BuildingIcon from "~icons/material-symbols/apartment-rounded";
import FactoryIcon from "~icons/material-symbols/factory-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import CityIcon from "~icons/material-symbols/location-city-rounded";
import PlaceIcon from "~icons/material-symbols/location-on-outline-rounded";
import CampusIcon from "~icons/material-symbols/school-outline-rounded";
import { Ks, type Icon } from "@/config/themes";
import { S } from "@/generated/S";

const quiet = "var(--ks-text-lo)";
const { success, accent, warning, danger } = Ks.palette;

/** In stale data a fault may still be true, but "running" or "OK" can't be relied on. */
export const stateLook = (word: string, isOld: boolean) => {
  const look = lookOf(word);
  return isOld && look.color === success ? { label: S.cpUnknown, color: quiet } : look;
};

const lookOf = (word: string) => {
  switch (word) {
    case "running":
      return { label: S.plStRunning, color: success };
    case "ok":
      return { label: S.plStOk, color: success };
    case "setup":
      return { label: S.plStSetup, color: accent };
    case "warning":
      return { label: S.plStWarning, color: warning };
    case "fault":
      return { label: S.plStFault, color: danger };
    case "idle":
      return { label: S.plStIdle, color: quiet };
    case "offline":
      return { label: S.plStOffline, color: quiet };
    default:
      return { label: S.plStUnwired, color: quiet };
  }
};

export const onlineLook = (online: boolean) =>
  online ? { label: S.dvOnline, color: success } : { label: S.dvOffline, color: quiet };

const typeIcons = new Map<string, Icon>([
  ["factory", FactoryIcon],
  ["building", BuildingIcon],
  ["home", HomeIcon],
  ["farm", FarmIcon],
  ["city", CityIcon],
  ["campus", CampusIcon],
]);

export const typeIcon = (type: string): Icon => typeIcons.get(type) ?? PlaceIcon;
