interface Person {
  firstName?: string | undefined;
  lastName?: string | undefined;
  email: string;
}

/** First and last name; the e-mail address when they hardly tell anything. */
export const userDisplayName = ({ firstName = "", lastName = "", email }: Person): string => {
  const name = `${firstName} ${lastName}`.trim().replaceAll(/\s+/g, " ");
  return name.length < 2 ? email : name;
};
