/** A location's own code and, after it, those of a list like "NY,NJ". */
export function allCodes(code: string | null, alternatives: string | null): string[] {
  return [code, ...(alternatives?.split(',') ?? [])].filter((each): each is string => Boolean(each));
}
