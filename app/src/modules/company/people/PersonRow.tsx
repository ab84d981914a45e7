/*
 * Draws one person of the list as a tile that can be tapped: an initial, the address, the role and
 * access, then the last sign-in and a status pill. The state is worked out once from the person
 * and decides both the pill and the wording beside it, while the text about access and the tap
 * come from the caller.
 */
import { Ks, KsListTile, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import styles from "./people.module.css";
import { lastSeenLabel } from "./peopleWording";
import { Person, type PersonState } from "./Person";

const pillOf = (state: PersonState) =>
  ({
    active: { label: S.cpActive, color: Ks.palette.success },
    invited: { label: S.cpInvited, color: Ks.palette.warning },
    suspended: { label: S.cpSuspended, color: Ks.palette.danger },
    unknown: { label: S.cpUnknown, color: "var(--ks-text-lo)" },
  })[state];

interface Props {
  person: Person;
  isMe: boolean;
  /** Role and access. */
  about: string;
  onTap: () => void;
}

export const PersonRow = ({ person, isMe, about, onTap }: Props) => {
  const name = person.email ?? person.userId;
  const state = Person.state(person);
  // Takes the first whole character, even one that needs two code units. An empty name gives "?".
  const [initial = "?"] = name;
  // A missing, zero or negative time has no label, and the row then falls back to its text for
  // never signed in.
  const lastSeen = useTimeText((now) => lastSeenLabel(person.lastLoginTs, now));
  return (
    <KsListTile
      onTap={onTap}
      leading={
        <span className={styles.avatar} style={{ color: Ks.ink(Ks.palette.accent) }} aria-hidden>
          {initial.toUpperCase()}
        </span>
      }
      title={
        <span className={styles.line}>
          <bdi>{isMe ? S.cpYou(name) : name}</bdi>
        </span>
      }
      subtitle={
        <>
          <span className={styles.line}>{about}</span>
          {/* Beside the shortest line, so that a phone has room for the address. */}
          <span className={styles.last}>
            {state === "invited" ? S.cpNotAccepted : (lastSeen ?? S.cpNeverSignedIn)}
            <KsStatusPill dot {...pillOf(state)} />
          </span>
        </>
      }
    />
  );
};
