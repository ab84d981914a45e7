/*
 * Shows a card that can be swiped to both sides and one with an action at its end alone.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import DoneIcon from "~icons/material-symbols/done-rounded";
import { Ks, KsCard, showSnack } from "@/config/themes";
import { Swipeable } from "@/widgets/swipe/Swipeable";

export const title = "Swipes";

/**
 * The action objects sit outside the component, so both cards can share `remove`.
 */
const finish = {
  label: "Finish",
  icon: DoneIcon,
  color: Ks.palette.brand,
  onTap: () => showSnack("Finished"),
};
/**
 * Shows a message and nothing more; the card stays in place.
 */
const remove = { label: "Remove", icon: DeleteIcon, color: "#b3261e", onTap: () => showSnack("Removed") };

export default function Swipes() {
  return (
    <>
      <Swipeable start={finish} end={remove}>
        <KsCard>Drag it to either side</KsCard>
      </Swipeable>
      <Swipeable end={remove}>
        <KsCard>This one has a single action</KsCard>
      </Swipeable>
    </>
  );
}
