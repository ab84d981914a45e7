/*
 * Renders one member of a home as a list row with status icon, email, role, an optional last day
 * and a remove button. The row keeps no copy of the member: removal goes through an action to
 * HomesApi, and what is shown changes when the parent passes other props. InviteCode is a separate
 * component, so the lock hook runs only for rows that have a code to offer.
 */
import CloseIcon from "~icons/material-symbols/close-rounded";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import WaitingIcon from "~icons/material-symbols/hourglass-top-rounded";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import { Ks, ksCopy, KsIconButton } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { isoDayText } from "@/utils/isoDayText";
import { useIsLocked } from "@/widgets/page/useIsLocked";
import type { Member } from "./Home";
import { RolePill } from "./HomeCard";
import { homeKeys, HomesApi } from "./HomesApi";
import styles from "./MemberRow.module.css";

export const MemberRow = ({ homeId, member }: { homeId: string; member: Member }) => {
  const { email, inviteCode, lastDay } = member;
  // Picks the icon and also gates the invite code, so a code still present on a member with
  // another status stays out of the row.
  const isPending = member.status === "PENDING";
  const removing = useAction({
    run: (_, { backend }) => HomesApi.removeMember(backend, homeId, member.id),
    failed: S.hmRemoveFailed,
    busyUntilReloaded: homeKeys.owned,
  });
  return (
    <li className={styles.row}>
      {isPending ? <WaitingIcon /> : <PersonIcon />}
      <div className={styles.facts}>
        <bdi className={styles.email}>{email}</bdi>
        <RolePill of={member} tint={Ks.palette.accent} />
        {isPending && inviteCode && <InviteCode code={inviteCode} />}
        {lastDay && <time style={{ color: Ks.ink(Ks.palette.warning) }}>{isoDayText(lastDay)}</time>}
      </div>
      <KsIconButton
        icon={CloseIcon}
        size={18}
        label={`${S.wtRemove}: ${email}`}
        style={{ color: Ks.ink(Ks.palette.danger) }}
        busy={removing.isBusy()}
        onClick={() => void removing.run()}
      />
    </li>
  );
};

/** Anybody can join the home with it, so a wall display with a child lock doesn't show it. */
const InviteCode = ({ code }: { code: string }) => {
  // Compared with false rather than tested for truth: any other answer, undefined included, hides
  // the code. A plain truth test would show it while the lock state is unknown.
  if (useIsLocked() !== false) return null;
  return (
    <button
      type="button"
      className={styles.code}
      title={S.copy}
      onClick={() => void ksCopy(code, S.hmCodeCopied)}
    >
      {code}
      <CopyIcon />
    </button>
  );
};
