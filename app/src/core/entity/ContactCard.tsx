/*
 * Draws a contact as an icon beside up to three lines of text: the title with its creation day,
 * the email and the short address. Parts that are missing leave no element behind.
 */
import GroupsIcon from "~icons/material-symbols/groups-rounded";
import { KsIconChip, KsLine } from "@/config/themes";
import { contactToShortAddress, type Contact } from "@/utils/contact";
import { isoDay } from "@/utils/format";
import styles from "./ContactCard.module.css";

/** What the list card of a company or a customer shows. */
export const ContactCard = ({ contact }: { contact: Contact }) => {
  // The time is compared with undefined, so 0 still gets a date, while an empty email or address
  // is dropped.
  const { title, createdTime, email } = contact;
  const address = contactToShortAddress(contact);
  return (
    <div className={styles.card}>
      <KsIconChip icon={GroupsIcon} />
      <div className={styles.texts}>
        <KsLine gap="0 10px" wrap align="baseline">
          <span className={styles.title}>{title}</span>
          {createdTime !== undefined && <span className={styles.date}>{isoDay(createdTime)}</span>}
        </KsLine>
        {email && <span className={styles.detail}>{email}</span>}
        {address && <span className={styles.detail}>{address}</span>}
      </div>
    </div>
  );
};
