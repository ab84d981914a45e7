/*
 * Shows one driver as a card with rank, contact details and overall score, which a tap opens to
 * reveal the detailed scores. The card holds just its open state; editing and deleting are left to
 * the page through callbacks. The score history is asked for when the card is open, then handed to
 * DriverDetail together with the driver, who carries the current scores.
 */
import { useState } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import DownIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { Ks, KsCard, KsMenu, KsPressable } from "@/config/themes";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { scoreColor } from "../office/figures";
import { Place } from "../office/parts";
import { fetchScoreHistory, type Driver } from "./DriverApi";
import styles from "./DriverCard.module.css";
import { DriverDetail } from "./DriverDetail";

/**
 * Colours for the places 1 to 3, found at place - 1. From place 4 on the lookup gives undefined,
 * so no medal colour is passed.
 */
const medals = ["#ffd700", "#c0c0c0", "#cd7f32"];

interface Props {
  driver: Driver;
  /** The rank among the drivers, from 1. */
  place: number;
  onEdit: () => void;
  /**
   * Reached in two ways, by a long press on the head and by the menu.
   */
  onDelete: () => void;
}

export const DriverCard = ({ driver, place, onEdit, onDelete }: Props) => {
  const { id, name, phone, license, score } = driver;
  // Local to the card, so several cards can be open at once.
  const [isOpen, setOpen] = useState(false);
  // The id is part of the key, which keeps the histories of different drivers apart. Tied to
  // isOpen, since a long list would otherwise send one request per driver as soon as the page
  // appears.
  const history = useLoad({
    key: ["fleet", "scoreHistory", id],
    load: ({ backend }) => fetchScoreHistory(backend, id),
    enabled: isOpen,
    every: rarely,
    forget: true,
  });

  // The bdi elements keep a name or licence in another script from reordering the text around it,
  // and the phone number is fixed to left-to-right so that its plus sign and digit groups stay in
  // place on right-to-left pages. An empty phone or licence leaves out its line.
  return (
    <KsCard padding={0} className={styles.card}>
      <KsPressable
        withControls
        scale={1}
        className={styles.head}
        onTap={() => setOpen(!isOpen)}
        onLongPress={onDelete}
      >
        <Place number={place} color={medals[place - 1]} ink="#11151f" />
        <span className={styles.who}>
          <strong>
            <bdi>{name}</bdi>
          </strong>
          {phone && (
            <small>
              <bdi dir="ltr">{phone}</bdi>
            </small>
          )}
          {license && (
            <small>
              <bdi>{S.drLic(license)}</bdi>
            </small>
          )}
        </span>
        <span className={styles.score} style={{ color: Ks.ink(scoreColor(score)) }}>
          {fixed(score, 0)} <small>{S.fdrScore}</small>
        </span>
        <KsMenu
          items={[
            { label: S.edit, icon: EditIcon, onSelect: onEdit },
            { label: S.delete, icon: DeleteIcon, danger: true, onSelect: onDelete },
          ]}
        />
        <DownIcon className={styles.arrow} data-open={isOpen || undefined} />
      </KsPressable>
      {isOpen && (
        <div className={styles.detail}>
          <DriverDetail scores={driver} history={history} />
        </div>
      )}
    </KsCard>
  );
};
