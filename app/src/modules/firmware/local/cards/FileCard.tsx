/*
 * Lists the images that can be installed: those stored on the phone, then a file picked just now.
 * Choosing, removing and picking go to the ImageChoice, which owns the selection; the card only
 * derives options from it. Once the sign-in is over the list stays visible but can no longer be
 * changed.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import KeepIcon from "~icons/material-symbols/download-for-offline-outline-rounded";
import FolderIcon from "~icons/material-symbols/folder-open-outline-rounded";
import { KsButton, KsFormProblem, KsIconButton, KsNote, KsRadio } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import type { FirmwareImage } from "../../image/FirmwareImage";
import type { StoredFirmware } from "../../image/FirmwareStore";
import { imageDetail, imageTitle } from "../updateWording";
import type { ImageChoice } from "../useImageChoice";
import styles from "./cards.module.css";
import { StepCard } from "./StepCard";

interface Props {
  images: ImageChoice;
  /** False after the sign-in, when the choice is final. */
  isOpen: boolean;
  /**
   * True while a sign-in is under way, which blocks changes for that time only.
   */
  isBusy: boolean | undefined;
}

/**
 * Stands in as the option value of a picked file, which has no path. It must differ from every
 * stored path.
 */
const picked = "";

export function FileCard({ images, isOpen, isBusy }: Props) {
  const { kept, chosen, problem, keep } = images;
  const mayChoose = isOpen && !isBusy;
  // Undefined when nothing is chosen, so that no option is marked.
  const chosenPath = chosen && (chosen.path ?? picked);
  const isPicked = chosen && chosen.path === undefined;

  // With the choice locked, the other options are disabled, but the chosen one keeps its normal
  // look.
  const optionOf = (value: string, image: FirmwareImage) => ({
    value,
    label: <b className={styles.name}>{imageTitle(image)}</b>,
    description: imageDetail(image),
    disabled: !mayChoose && value !== chosenPath,
  });
  const removeButton = (stored: StoredFirmware) => (
    <KsIconButton
      icon={DeleteIcon}
      size={22}
      label={S.lupRemoveSaved}
      disabled={!mayChoose}
      onClick={() => void images.remove(stored)}
    />
  );
  // A picked file is added only while it is the current choice, so choosing a stored one takes it
  // off the list.
  const options = [
    ...(kept.data ?? []).map((stored) => ({
      ...optionOf(stored.path, stored.image),
      trailing: isOpen && removeButton(stored),
    })),
    ...(isPicked ? [optionOf(picked, chosen.image)] : []),
  ];
  // The picked file matches no stored path and is ignored here; it is listed only when it is
  // already chosen.
  const choose = (path: string) => {
    const stored = kept.data?.find((one) => one.path === path);
    if (stored) void images.choose(stored);
  };

  // The options stand outside Loaded, so a picked file does not depend on the stored ones having
  // loaded. Keeping it remains possible after the sign-in, while picking another does not.
  return (
    <StepCard title={S.lupFile}>
      <Loaded small load={kept} skeleton={null}>
        {() => options.length === 0 && <KsNote text={S.lupNoSaved} />}
      </Loaded>
      {options.length > 0 && (
        <div className={styles.files}>
          <KsRadio hideLabel label={S.lupFile} options={options} value={chosenPath} onChange={choose} />
        </div>
      )}
      <KsFormProblem text={problem} />
      {(isOpen || isPicked) && (
        <div className={styles.buttons}>
          {isOpen && (
            <KsButton look="outlined" icon={FolderIcon} disabled={isBusy} onClick={() => void images.pick()}>
              {S.lupChoose}
            </KsButton>
          )}
          {isPicked && (
            <KsButton look="text" icon={KeepIcon} busy={keep.isBusy()} onClick={() => void keep.run(chosen)}>
              {S.lupKeep}
            </KsButton>
          )}
        </div>
      )}
    </StepCard>
  );
}
