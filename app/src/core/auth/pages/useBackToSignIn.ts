import { useNavigate } from "react-router";
import { useBack } from "@/config/themes";

/** To the sign-in page as it was left, or to a new one when the page was opened by a link. */
export const useBackToSignIn = (): (() => void) => {
  const back = useBack();
  const navigate = useNavigate();
  return back ?? (() => void navigate("/login", { replace: true }));
};
