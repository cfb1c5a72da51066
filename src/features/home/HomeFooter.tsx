import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { SUPPORT_EMAIL } from '../../core/config';
import { GovDisclaimer } from '../../ui/GovDisclaimer';
import { Icon } from '../../ui/icons';
import { openExternalLink } from '../../ui/openExternalLink';
import { Tappable } from '../../ui/Tappable';
import { useThemeColors } from '../../ui/theme';
import { SOCIAL_ITEMS } from './socialItems';
import { SocialButton } from './SocialLinksRow';

/**
 * Takes a plain string, since it is placed inside a Text. The header role lets screen readers jump
 * from section to section.
 */
function FooterHeading({ children }: { children: string }) {
  return (
    <View className="mb-1 flex-row items-center gap-2">
      <View className="h-3.5 w-1 rounded-full bg-accent" />
      <Text accessibilityRole="header" className="text-sm font-bold text-text-strong">
        {children}
      </Text>
    </View>
  );
}

interface FooterLinkProps {
  label: string;
  /**
   * Left out by the links to screens: React draws nothing for undefined, and the row then has no
   * gap before its label.
   */
  icon?: ReactNode;
  onPress: () => void;
}

/**
 * The row is at least 44 high for the finger, with spacing units of 4, but the negative margins
 * take 4 back above and below, so neighbouring links stand only 36 apart. The label may shrink, so
 * a long address wraps instead of running out of its column.
 */
function FooterLink({ label, icon, onPress }: FooterLinkProps) {
  return (
    <Tappable
      role="link"
      className="-my-1 min-h-11 flex-row items-center gap-2 active:opacity-60"
      onPress={onPress}
    >
      {icon}
      <Text className="shrink text-sm text-secondary">{label}</Text>
    </Tappable>
  );
}

/**
 * Has to be rendered inside a navigator, as useNavigation throws elsewhere.
 */
export function HomeFooter() {
  const navigation = useNavigation();
  const { muted } = useThemeColors();
  // Home is a screen nested in Tabs and is reached through it, while the other screens are named
  // directly. The short accent bar is moved up by one pixel so that it covers the start of the
  // border. The year is read at each render, so it needs no yearly change.
  return (
    <View className="gap-6 border-t border-border pt-6">
      <View className="absolute -top-px left-0 h-0.5 w-16 bg-accent" />
      <View>
        <Text accessibilityRole="header" className="text-xl font-bold text-accent">
          Corvanta
        </Text>
        <Text className="mt-1 text-sm/5 text-secondary">
          Empowering students with comprehensive study materials, adaptive testing, and insightful
          analytics.
        </Text>
      </View>
      <View className="flex-row gap-4">
        <View className="flex-1">
          <FooterHeading>Quick Links</FooterHeading>
          <FooterLink
            label="Home"
            onPress={() => navigation.navigate('Tabs', { screen: 'Home' })}
          />
          <FooterLink label="About Us" onPress={() => navigation.navigate('About')} />
          <FooterLink label="Contact" onPress={() => navigation.navigate('Contact')} />
        </View>
        <View className="flex-1">
          <FooterHeading>Legal</FooterHeading>
          <FooterLink label="Terms & Conditions" onPress={() => navigation.navigate('Terms')} />
          <FooterLink label="Privacy Policy" onPress={() => navigation.navigate('Privacy')} />
        </View>
      </View>
      <View>
        <FooterHeading>Connect</FooterHeading>
        <View className="mt-2 mb-2 flex-row flex-wrap gap-2">
          {SOCIAL_ITEMS.map((item) => (
            <SocialButton key={item.key} item={item} size={40} />
          ))}
        </View>
        <FooterLink
          label={SUPPORT_EMAIL}
          icon={<Icon name="mail" size={16} color={muted} />}
          onPress={() => void openExternalLink(`mailto:${SUPPORT_EMAIL}`)}
        />
      </View>
      <View className="border-t border-border pt-4">
        <GovDisclaimer compact />
        <Text className="mt-4 text-center text-xs text-secondary">
          © {new Date().getFullYear()} Corvanta. All rights reserved.
        </Text>
        <Text className="mt-1 text-center text-xs text-secondary">
          Built for competitive exam aspirants
        </Text>
      </View>
    </View>
  );
}
