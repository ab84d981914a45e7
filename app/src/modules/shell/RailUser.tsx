/*
 * Links to the profile and shows the name and role of the user from the login state. Without a
 * user a general name takes the place and the role is left out.
 */
import { PageLink } from "./PageLink";
import UserIcon from "~icons/material-symbols/account-circle-outline";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { displayName, getAuthorityName } from "@/utils/userWording";
import styles from "./NavigationBar.module.css";

/** Who is signed in, at the foot of the rail. */
export const RailUser = () => {
  const user = useLogin((state) => state.user);
  // Serves as visible text and as tooltip. Screen readers announce the aria-label instead.
  const name = user ? displayName(user) : S.ksUser;
  return (
    <PageLink to="/profile?fullscreen=true" className={styles.user} aria-label={S.profile} title={name}>
      <UserIcon />
      <span className={styles.userText}>
        <span className={styles.userName}>{name}</span>
        {user && <span className={styles.userRole}>{getAuthorityName(user)}</span>}
      </span>
    </PageLink>
  );
};
