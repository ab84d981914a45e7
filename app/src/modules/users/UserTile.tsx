/*
 * Shows one user as a card that opens their page. The badge comes from the permission map in their
 * record, read with a viewer's grants as defaults, so that users without a stored map can be shown
 * too. Without a name, the address moves up to the first line and a general word takes the second.
 * Users who can't sign in get a paler icon and a note.
 */
import type { User } from "@kestrin/client";
import ChevronIcon from "~icons/material-symbols/chevron-right-rounded";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import { Ks, KsCard, KsIconChip, KsLine, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";
import { readPermsRaw } from "./PermissionMap";
import styles from "./UserTile.module.css";
import { canSignIn, fullName, tierBadge } from "./userWording";

export const UserTile = ({ user }: { user: User }) => {
  const name = fullName(user);
  const map = readPermsRaw(user.additionalInfo);
  // Expiry goes first: a map that has run out is marked as expired, whatever tier its grants
  // match.
  const badge = KestrinPermissions.isExpired(map)
    ? { label: S.cusExpired, color: Ks.palette.danger }
    : tierBadge(map);
  const open = () => navigateTo(pathTo("/users/user/:id", { id: user.id?.id ?? "" }));
  return (
    <KsCard padding={14} onTap={open}>
      <KsLine as="span" gap={12}>
        <KsIconChip icon={PersonIcon} color={canSignIn(user) ? undefined : "var(--ks-text-lo)"} />
        <span className={styles.texts}>
          {/* The plan stands beside the name, so that a phone has room for the address. */}
          <KsLine as="span" gap="2px 8px" wrap justify="space-between">
            <strong>
              <bdi>{name || user.email}</bdi>
            </strong>
            <KsStatusPill {...badge} />
          </KsLine>
          <span>
            <bdi>{name ? user.email : S.cusUser}</bdi>
          </span>
          {!canSignIn(user) && <small style={{ color: Ks.ink(Ks.palette.danger) }}>{S.cusLoginOff}</small>}
        </span>
        <ChevronIcon className={styles.arrow} />
      </KsLine>
    </KsCard>
  );
};
