/*
 * Lays out the button family by look and state, with fixed props and no state of its own. What
 * differs between neighbours is a single point, such as the look, an icon, `busy` or `disabled`,
 * so that they can be compared side by side.
 */
import EditIcon from "~icons/material-symbols/edit-rounded";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import SearchIcon from "~icons/material-symbols/search-rounded";
import { Ks, KsButton, KsGradientButton, KsIconButton } from "@/config/themes";
import { Row } from "../Row";

export const title = "Buttons";

const nothing = () => undefined;

/**
 * The gradient button comes three times: with a handler, busy, and with neither, which shows how
 * it looks when there is nothing to press. The tinted buttons take their colour from the palette,
 * so they follow a change made there.
 */
export default function Buttons() {
  return (
    <>
      <KsGradientButton label="Start pump" icon={PlayIcon} onPressed={nothing} />
      <KsGradientButton label="Starting pump" busy />
      <KsGradientButton label="Start pump" icon={PlayIcon} />
      <Row>
        <KsButton>Save</KsButton>
        <KsButton look="elevated">Connect</KsButton>
        <KsButton look="outlined">Details</KsButton>
        <KsButton look="text">Skip</KsButton>
      </Row>
      <Row>
        <KsButton danger>Delete</KsButton>
        <KsButton look="text" danger>
          Remove
        </KsButton>
        <KsButton icon={EditIcon}>Edit</KsButton>
        <KsButton busy>Saving</KsButton>
        <KsButton disabled>Save</KsButton>
      </Row>
      <Row>
        <KsButton look="tinted" color={Ks.palette.accent} icon={EditIcon}>
          Edit
        </KsButton>
        <KsButton look="tinted" color={Ks.palette.success} icon={PlayIcon}>
          Run
        </KsButton>
        <KsButton look="tinted" color={Ks.palette.warning} busy>
          Saving
        </KsButton>
      </Row>
      <Row>
        <KsIconButton icon={SearchIcon} label="Search" />
        <KsIconButton icon={EditIcon} label="Edit" />
        <KsIconButton icon={EditIcon} label="Edit" disabled />
      </Row>
    </>
  );
}
