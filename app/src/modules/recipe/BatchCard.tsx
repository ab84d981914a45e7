import HoldIcon from "~icons/material-symbols/pause-rounded";
import ResumeIcon from "~icons/material-symbols/play-arrow-rounded";
import BatchIcon from "~icons/material-symbols/playlist-play-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton, ksConfirm, type Icon } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { RecipeApi, recipesKey, type Batch, type BatchAction } from "./RecipeApi";
import { batchColor, batchLine } from "./recipeWording";

const confirmAbort = (name: string) =>
  ksConfirm({ title: S.rcpAbortTitle, message: S.rcpAbortMsg(name), confirmLabel: S.rcpAbort, danger: true });

export const BatchCard = ({ batch }: { batch: Batch }) => {
  const { backend } = useServices();
  const { id, name = S.rcpBatch, status } = batch;
  const control = useAction<BatchAction>({
    confirm: async (action) => action !== "abort" || confirmAbort(name),
    run: (action) => RecipeApi.control(backend, id, action),
    idOf: (action) => action,
    oneAtATime: true,
    failed: () => S.ovrActionFailed,
    reloads: [recipesKey],
    busyUntilReloaded: recipesKey,
  });
  const button = (action: BatchAction, label: string, icon: Icon, color: string) => (
    <KsButton
      look="text"
      icon={icon}
      color={color}
      busy={control.isBusy(action)}
      disabled={control.isBusy() && !control.isBusy(action)}
      onClick={() => void control.run(action)}
    >
      {label}
    </KsButton>
  );
  const { warning, success, danger } = Ks.palette;
  return (
    <ItemCard
      icon={BatchIcon}
      color={batchColor(batch)}
      title={name}
      line={batchLine(batch)}
      buttons={
        <>
          {status === "running" && button("hold", S.rcpHold, HoldIcon, warning)}
          {status === "held" && button("resume", S.rcpResume, ResumeIcon, success)}
          {button("abort", S.rcpAbort, StopIcon, danger)}
        </>
      }
    />
  );
};
