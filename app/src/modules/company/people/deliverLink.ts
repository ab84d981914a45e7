import { showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { copyText } from "@/platform/clipboard";
import { showLink } from "@/widgets/showLink";
import type { InviteResult } from "./Person";

/** Says how the link reaches the person. `fresh` is for a new invitation, which has no earlier link. */
export async function deliverLink({ mailed, activationLink }: InviteResult, { fresh }: { fresh: boolean }) {
  if (mailed) showSnack(fresh ? S.cpInviteEmailed : S.cpEmailSent);
  else if (!activationLink) showSnack(S.cpNoLink);
  else {
    const title = (await copyText(activationLink)) ? S.cpLinkCopied : S.cpLinkTitle;
    const message = fresh ? S.cpSendLink : `${S.cpSendLink} ${S.cpOldLinkDead}`;
    await showLink(activationLink, { title, message });
  }
}
