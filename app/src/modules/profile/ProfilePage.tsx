/*
 * Shows the user's profile, with a button to edit it. `useProfile` feeds the subtitle, the page's
 * loading state and the details. It can have an error and still give a user to show; if there is
 * no last known profile either, a small notice with a retry stands above the details.
 */
import { useSearchParams } from "react-router";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import LogoutIcon from "~icons/material-symbols/logout-rounded";
import { KsIconButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { ProfilePreviewWidget } from "./ProfilePreviewWidget";
import { useProfile } from "./useProfile";

/** The user's own page, with everything that they can do to their account. */
export const ProfilePage = () => {
  const { login } = useServices();
  const profile = useProfile();
  // Signing out is offered here for `?fullscreen=true` alone. Without the parameter, or with
  // another value such as "1", the button is left out.
  const [query] = useSearchParams();
  return (
    <KsPage
      wide
      title={S.profile}
      subtitle={profile.data?.email}
      load={profile}
      actions={
        <>
          <KsIconButton icon={EditIcon} label={S.edit} onClick={() => navigateTo("/profile/edit")} />
          {query.get("fullscreen") === "true" && (
            <KsIconButton icon={LogoutIcon} label={S.logout} onClick={() => void login.signOut()} />
          )}
        </>
      }
    >
      {(user) => (
        <>
          {/* The user from the sign-in has no age to show. */}
          {profile.error !== undefined && profile.lastKnown === undefined && (
            <LoadFailed small error={profile.error} onRetry={profile.reload} />
          )}
          <ProfilePreviewWidget user={user} />
        </>
      )}
    </KsPage>
  );
};
