/*
 * Draws a batch as a card with buttons to hold, resume and abort it. A button sets the wanted
 * status through `useCommanded`, which sends it by way of `RecipeApi.make` and names the recipes
 * for reloading. Colour, text and buttons all follow the status that comes back from there, not
 * the one in the batch.
 */
import HoldIcon from "~icons/material-symbols/pause-rounded";
import ResumeIcon from "~icons/material-symbols/play-arrow-rounded";
import BatchIcon from "~icons/material-symbols/playlist-play-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton, ksConfirmLoss, type Icon } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useCommanded } from "@/core/data/useCommanded";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { RecipeApi, recipesKey, type Batch, type Wish } from "./RecipeApi";
import { batchColor, batchLine } from "./recipeWording";
import { thing } from "@/utils/services/device/thing";

export const BatchCard = ({ batch }: { batch: Batch }) => {
  const { backend } = useServices();
  const { id, name = S.rcpBatch } = batch;
  // Holding and aborting both count as stopping, resuming doesn't. The cast to `Wish` holds
  // because this card sets nothing but "held", "running" and "aborted", which are the keys that
  // `RecipeApi` maps to actions.
  const { value: status, set } = useCommanded<string>(batch.status, {
    command: (wish) => ({ to: thing("batch", id), stops: wish !== "running", name }),
    run: (wish) => RecipeApi.make(backend, id, wish as Wish),
    failed: () => S.ovrActionFailed,
    reloads: [recipesKey],
  });
  // Aborting can't be undone, so people are asked, even while another command is under way.
  const abort = async () => {
    if (await ksConfirmLoss(S.rcpAbortTitle, S.rcpAbortMsg(name), S.rcpAbort)) set("aborted");
  };
  const button = (label: string, icon: Icon, color: string, onClick: () => void) => (
    <KsButton look="text" icon={icon} color={color} onClick={onClick}>
      {label}
    </KsButton>
  );
  // Puts the commanded status over the loaded one, so that colour and line agree with the buttons.
  const shown = { ...batch, status };
  const { warning, success, danger } = Ks.palette;
  // Hold and resume exclude each other. Any other status leaves just the abort button.
  return (
    <ItemCard
      icon={BatchIcon}
      color={batchColor(shown)}
      title={name}
      line={batchLine(shown)}
      buttons={
        <>
          {status === "running" && button(S.rcpHold, HoldIcon, warning, () => set("held"))}
          {status === "held" && button(S.rcpResume, ResumeIcon, success, () => set("running"))}
          {button(S.rcpAbort, StopIcon, danger, () => void abort())}
        </>
      }
    />
  );
};
