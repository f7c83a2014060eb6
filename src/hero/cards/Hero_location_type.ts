/**
 * Location of a card: tanks in front, warriors and the main role in the centre, shooters and supporters at the back.
 */
export const Hero_location_type = { $_FRONT: 1, $_CENTER: 2, $_CENTER2: 3, $_BACK: 4, $_BACK2: 5 } as const;
